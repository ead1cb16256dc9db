import type { ReactNode } from "react";
import { ErrorScreen } from "./ErrorScreen.tsx";
import { errorScreenType } from "./errorScreenType.ts";
import { useBackOnline } from "./useBackOnline.ts";

interface Props {
  /** Why its newest content isn't there, if it isn't. */
  readonly failure: unknown;
  /** There is something to show all the same: it stays, unless the server no longer has it. */
  readonly hasContent?: boolean;
  /** Known without asking: it was deleted, or comes from somebody who is blocked. */
  readonly isGone?: boolean;
  readonly onReload: () => void;
  /** In place of the same as a tap, once there is a connection again. */
  readonly onBackOnline?: () => void;
  readonly backToHome?: boolean;
  readonly children: ReactNode;
}

/** A screen's content, or the page that tells why there is none. */
export function ErrorScreenContainer({
  failure,
  hasContent = false,
  isGone = false,
  onReload,
  onBackOnline = onReload,
  backToHome,
  children,
}: Props): ReactNode {
  const error = isGone ? "NOT_FOUND" : errorScreenType(failure);
  const stays = hasContent && error !== "NOT_FOUND";
  useBackOnline(stays && error === "NO_INTERNET", onBackOnline, true);
  if (!error || stays) return children;
  return <ErrorScreen type={error} onReload={onReload} backToHome={backToHome} />;
}
