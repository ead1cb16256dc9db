import { useLayoutEffect, useRef, type ReactNode } from "react";
import { keepFocus } from "../../core/navigation/keepFocus.ts";
import { takeFocus } from "../../core/navigation/takeFocus.ts";

interface Props {
  /** What screen readers call it. */
  readonly name: string;
  readonly className: string;
  readonly children: ReactNode;
}

/** Opens within a page, as photos do in the keyboard's place. It gets the focus, and gives it back when it goes. */
export function Panel({ name, className, children }: Props): ReactNode {
  const panel = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = panel.current!;
    const returnFocus = keepFocus();
    takeFocus(element);
    return () => {
      if (element.contains(document.activeElement)) returnFocus?.();
    };
  }, []);
  return (
    <div ref={panel} role="group" aria-label={name} tabIndex={-1} className={`flex flex-col outline-none ${className}`}>
      {children}
    </div>
  );
}
