import { useEffect, useEffectEvent } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { getTokenInfo, sessionNumber, whenSignedOut } from "../../core/server/session.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { userLogged } from "../profile/UserProfileViewModel.ts";

type Open = () => unknown;

/** What opens the pages that a visitor wants to find if they sign in now, the newest last. */
const wanted = new Set<Open>();
/** What somebody was busy with when they had to sign in. It waits for them alone, whoever signs in before. */
let interrupted: { readonly by: string; readonly goOn: Open } | undefined;

/** What leads back to each page that is open and whose user may be busy there, the newest last. */
const busy = new Set<() => Open | undefined>();

whenSignedOut(() => wanted.clear());

/**
 * Whoever signs in on the way finds a page afterwards. Who comes back without is still where they were, or has changed
 * their mind.
 */
export async function returnAfterLogin(open: Open | undefined, way: () => Promise<unknown>): Promise<void> {
  if (open && !getTokenInfo()) wanted.add(open);
  await way();
  if (open && !getTokenInfo()) wanted.delete(open);
}

/**
 * The same for a visitor who has to begin anew with the sign-in page, under which nothing is left: neither the page that
 * they want to find, nor what they had typed.
 */
export function returnAfterNewLogin(way: () => Promise<unknown>): Promise<void> {
  const open = [...wanted].at(-1);
  const goOn = [...busy].map((wayBack) => wayBack()).findLast(Boolean);
  const openBoth = () => {
    open?.();
    goOn?.();
  };
  return returnAfterLogin(open || goOn ? openBoth : undefined, way);
}

/** The same for the campaign that a visitor is about to help. */
export function returnToCampaignAfterLogin(donateTargetId: string, way: () => Promise<unknown>): Promise<void> {
  const wayBack = navigator.wayBackTo(openDonateTargetDetail.routeName, { donateTargetId });
  return returnAfterLogin(wayBack ?? (() => openDonateTargetDetail({ donateTargetId })), way);
}

/**
 * Leads back to a page whose user's sign-in ran out, once the same person is signed in again, and one that a visitor
 * signed in from. The page gives what opens it with all that was typed, or nothing when nothing was.
 */
export function useGoesOnAfterLogin(wayBack: () => Open | undefined): void {
  const find = useEffectEvent(wayBack);
  useEffect(() => {
    const user = userLogged()?.id;
    const session = sessionNumber();
    const wayBackNow = () => (session === sessionNumber() ? find() : undefined);
    busy.add(wayBackNow);
    return () => {
      busy.delete(wayBackNow);
      if (session === sessionNumber()) return;
      const by = user ?? userLogged()?.id;
      const goOn = find();
      if (by !== undefined && goOn) interrupted = { by, goOn };
    };
  }, []);
}

/**
 * Opens a page that is for the signed-in user alone. Should their sign-in turn out to have run out, as it may after weeks,
 * they find the page after the next one.
 */
export async function openSignedIn(open: Open): Promise<void> {
  const by = userLogged()?.id;
  const session = sessionNumber();
  await open();
  if (by === undefined || session === sessionNumber() || getTokenInfo()) return;
  // What they had begun there leads back by itself.
  if (interrupted?.by !== by) interrupted = { by, goOn: open };
}

/** Opens all that once, when the app has started anew: the newest page, and over it what its user was busy with. */
export function goOnAfterLogin(): void {
  if (!getTokenInfo()) return;
  const open = [...wanted].at(-1);
  wanted.clear();
  open?.();
  if (interrupted?.by !== userLogged()?.id) return;
  const goOn = interrupted?.goOn;
  interrupted = undefined;
  goOn?.();
}
