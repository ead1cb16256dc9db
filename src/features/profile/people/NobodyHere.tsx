import type { ReactNode } from "react";

interface Props {
  readonly picture: string;
  readonly text: string;
  readonly children?: ReactNode;
}

/** What a list of people shows while there is nobody in it. */
export function NobodyHere({ picture, text, children }: Props): ReactNode {
  return (
    <div className="flex flex-col items-center px-8 pt-20 pb-8 text-center">
      <img src={picture} alt="" width={213} height={178} />
      <p className="text-headline-medium mt-8 text-balance">{text}</p>
      {children}
    </div>
  );
}
