import { useEffect, useEffectEvent } from "react";
import { sessionNumber } from "../../core/server/session.ts";
import { userLogged } from "./UserProfileViewModel.ts";

/** What somebody was busy with when they had to sign in. It waits for them alone. */
let interrupted: { readonly by: string; readonly goOn: () => unknown } | undefined;

/**
 * Leads back to a page whose user's sign-in ran out, once the same person is signed in again, and one that a visitor
 * signed in from. The page gives what opens it with all that was typed, or nothing when nothing was.
 */
export function useGoesOnAfterLogin(wayBack: () => (() => unknown) | undefined): void {
  const find = useEffectEvent(wayBack);
  useEffect(() => {
    const user = userLogged()?.id;
    const session = sessionNumber();
    return () => {
      if (session === sessionNumber()) return;
      const by = user ?? userLogged()?.id;
      const goOn = find();
      if (by !== undefined && goOn) interrupted = { by, goOn };
    };
  }, []);
}

/** Takes that when the app starts anew for the same person, and gives what opens it again. */
export function takeInterrupted(): () => void {
  const found = interrupted;
  if (!found || found.by !== userLogged()?.id) return () => {};
  interrupted = undefined;
  return () => void found.goOn();
}
