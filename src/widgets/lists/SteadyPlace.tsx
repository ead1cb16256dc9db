import { useLayoutEffect, useRef, useState, type ReactNode } from "react";

interface Props {
  /** It tells what went wrong. */
  readonly hasFailed: boolean;
  readonly isLoading: boolean;
  readonly children: ReactNode;
}

/** The end of a list. It stays as high as its failure was while that is tried again, so that nothing moves under the finger. */
export function SteadyPlace({ hasFailed, isLoading, children }: Props): ReactNode {
  const place = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    if (hasFailed) setHeight(place.current!.offsetHeight);
    else if (!isLoading) setHeight(0);
  }, [hasFailed, isLoading]);
  return (
    <div ref={place} className="flex shrink-0 grow flex-col" style={{ minHeight: isLoading ? height : undefined }}>
      {children}
    </div>
  );
}
