import type { ReactNode } from "react";

interface Props {
  readonly imagePath: string;
  readonly message?: string;
  readonly width?: number;
}

/** Stands where there is nothing to read, and says why. */
export function InvalidComment({ imagePath, message, width = 212 }: Props): ReactNode {
  return (
    <div className="flex grow flex-col items-center justify-center gap-4 px-8 py-8 text-center">
      <img src={imagePath} alt="" width={width} height={Math.round((width * 178) / 212)} />
      {message && <p className="text-headline-medium text-balance text-grey">{message}</p>}
    </div>
  );
}
