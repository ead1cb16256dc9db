import type { ReactNode, SyntheticEvent } from "react";
import { getTokenInfo } from "../../core/server/session.ts";
import { checkRequireLogin } from "./checkRequireLogin.tsx";

/** Controls that need an account. Signed out, nothing reaches them: a tap offers to sign in. */
export function RequireLogin({ children }: { readonly children: ReactNode }): ReactNode {
  const guard = (event: SyntheticEvent) => {
    if (!getTokenInfo()) event.stopPropagation();
  };
  const guardClick = (event: SyntheticEvent) => {
    guard(event);
    if (checkRequireLogin()) event.preventDefault();
  };
  return (
    <div className="contents" onPointerDownCapture={guard} onClickCapture={guardClick}>
      {children}
    </div>
  );
}
