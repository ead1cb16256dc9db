import { useCallback, useSyncExternalStore } from "react";
import { HttpFailure } from "../../core/failures.ts";
import { lastWish } from "../../core/lastWish.ts";
import { Records } from "../../core/Records.ts";
import { t } from "../../core/texts.ts";
import type { UserFullProfile } from "../../core/users.ts";
import { showErrorMessage, showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { UserClient } from "./UserClient.ts";

/** The full profiles of the users whose pages were opened. */
export const fullProfiles = new Records<UserFullProfile>();

/** Whom the signed-in user follows, kept once for all the records that tell it. */
const follows = new Records<{ readonly id: string; readonly followed: boolean }>();

/** Any record of a user. */
interface Followable {
  readonly id: string;
  readonly followed?: boolean | null | undefined;
}

/** Takes over what the server just told of users. */
export function learnFollows(users: Iterable<Followable | null | undefined>): void {
  for (const user of users) {
    if (typeof user?.followed === "boolean" && !wishToFollow.isUnderWay(user.id))
      follows.keep([{ id: user.id, followed: user.followed }]);
  }
}

export const isFollowed = (user: Followable): boolean => follows.get(user.id)?.followed ?? user.followed ?? false;

export function useFollowed(user: Followable): boolean {
  const { id } = user;
  return useSyncExternalStore(
    useCallback((notify) => follows.watch(id, notify), [id]),
    () => isFollowed(user),
  );
}

const wishToFollow = lastWish<boolean>({
  show(id, followed) {
    follows.keep([{ id, followed }]);
    fullProfiles.change(id, (profile) =>
      profile.followed === followed
        ? {}
        : { followed, nbFollower: Math.max(0, profile.nbFollower + (followed ? 1 : -1)) },
    );
  },
  async send(id, followed) {
    const nbFollower = await (followed ? UserClient.followUser(id) : UserClient.unfollowUser(id));
    if (nbFollower !== undefined) fullProfiles.change(id, { nbFollower });
  },
});

/** Follows somebody, or no longer. It shows everywhere at once, and goes back everywhere when the server refuses. */
export async function toggleFollowUser(
  user: Followable & { readonly fullname?: string | null },
  { showMessage = true } = {},
): Promise<void> {
  const followed = isFollowed(user);
  try {
    await wishToFollow(user.id, !followed, followed);
  } catch (failure) {
    if (!(failure instanceof HttpFailure && failure.told)) showErrorMessage(t("post-menu.follow-error"));
    return;
  }
  // Of quick taps only the last wish has come true.
  if (!showMessage || isFollowed(user) === followed) return;
  if (followed) showSuccessMessage(t("post-menu.unfollowed-message"));
  else showSuccessMessage(t("post-menu.followed-message", user.fullname ?? ""));
}
