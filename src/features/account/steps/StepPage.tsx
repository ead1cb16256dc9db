import type { ReactNode } from "react";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";

interface Props {
  readonly title: string;
  readonly explanation: ReactNode;
  readonly children: ReactNode;
  /** At the page's end, while no keyboard needs the room. */
  readonly footer?: ReactNode;
}

/** One question of several that are asked page after page. */
export function StepPage({ title, explanation, children, footer }: Props): ReactNode {
  const isKeyboardOpen = useIsKeyboardOpen();
  return (
    <>
      <MAppBar />
      <div className="flex grow flex-col overflow-y-auto px-4 pb-safe">
        <h1 className="text-display-medium mb-2 text-center text-balance">{title}</h1>
        <p className="text-headline-small mb-6 text-center text-balance">{explanation}</p>
        <div className="flex flex-col gap-6 pb-4">{children}</div>
        {footer && !isKeyboardOpen && <div className="mt-auto pt-8 pb-4">{footer}</div>}
      </div>
    </>
  );
}
