import type { ReactNode } from "react";
import { ErrorScreen } from "./ErrorScreen.tsx";
import type { ErrorScreenType } from "./errorScreenType.ts";

interface Props {
  /** Nothing while all is well; `errorScreenType(failure)` tells it from what was caught. */
  readonly type: ErrorScreenType | undefined;
  readonly onReload?: (() => void) | undefined;
  readonly backToHome?: boolean;
  readonly children: ReactNode;
}

/** A screen's content, or the page that tells why there is none. */
export function ErrorScreenContainer({ type, onReload, backToHome, children }: Props): ReactNode {
  return type ? <ErrorScreen type={type} onReload={onReload} backToHome={backToHome} /> : children;
}
