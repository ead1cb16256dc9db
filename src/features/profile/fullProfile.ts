import { useCallback, useSyncExternalStore } from "react";
import type { UserFullProfile } from "../../core/records/users.ts";
import { once } from "../../core/server/once.ts";
import { showFailure, showUserDeletedDialog } from "../../widgets/dialogs/errorDialogs.tsx";
import { fullProfiles, learnFollows } from "./follows.ts";
import { profilesAhead } from "./profilesAhead.ts";
import { UserClient } from "./UserClient.ts";

/** Loads what the page of a user shows, who is given by id or by user name. Fails when the server does. */
export async function loadFullProfile(userId: string): Promise<UserFullProfile> {
  const profile = await profilesAhead.take(userId);
  fullProfiles.keepWhole(profile);
  learnFollows([profile]);
  return profile;
}

/** What a user's page shows, as soon as it is loaded. */
export function useFullProfile(userId: string): UserFullProfile | undefined {
  return useSyncExternalStore(
    useCallback((notify) => fullProfiles.watch(userId, notify), [userId]),
    () => fullProfiles.get(userId),
  );
}

/**
 * Likes a user's page. One may do so again and again, so the count is the server's. It also tells whether a like has arrived
 * whose answer got lost.
 */
export async function likeUser(userId: string): Promise<void> {
  const before = fullProfiles.get(userId)?.nbLike ?? 0;
  try {
    const nbLike = await once()(() => UserClient.likeUser(userId), {
      find: async () => {
        const { nbLike: now } = await UserClient.getUserFullProfile(userId);
        return now > before ? now : undefined;
      },
    });
    // Of quick taps the answers may come in another order.
    if (nbLike !== undefined) fullProfiles.change(userId, ({ nbLike: known }) => ({ nbLike: Math.max(known, nbLike) }));
  } catch (failure) {
    showFailure(failure);
  }
}

/** Counts a post that the user has just created. */
export function increaseNbPost(userId: string): void {
  fullProfiles.change(userId, ({ nbPost }) => ({ nbPost: (nbPost ?? 0) + 1 }));
}

/** The same for one that they have deleted. */
export function decreaseNbPost(userId: string): void {
  fullProfiles.change(userId, ({ nbPost }) => ({ nbPost: Math.max(0, (nbPost ?? 0) - 1) }));
}

const DELETED = 2;

export const isDeleted = ({ activeStatus }: UserFullProfile): boolean => activeStatus === DELETED;

/** Whether an account no longer exists, which the user is then told. */
export function checkUserDeletedAndAction(profile: UserFullProfile): boolean {
  if (!isDeleted(profile)) return false;
  showUserDeletedDialog(profile.fullname);
  return true;
}
