import { useCallback, useMemo, useSyncExternalStore } from "react";
import type { UserFullProfile } from "../../core/records/users.ts";
import { Broadcast } from "../../core/state/Broadcast.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { Records, useRecords } from "../../core/state/Records.ts";
import { t } from "../../core/texts.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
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
    if (typeof user?.followed === "boolean") follows.keep([{ id: user.id, followed: user.followed }]);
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

/** Shows everywhere whether the signed-in user follows somebody. */
export function showFollowed(id: string, followed: boolean): void {
  follows.keepChanged({ id, followed });
  fullProfiles.change(id, ({ followed: before, nbFollower }) => ({
    followed,
    nbFollower: Math.max(0, nbFollower + Number(followed) - Number(before)),
  }));
}

/** Whom the signed-in user has blocked or unblocked here, kept for what was loaded before. */
const blocks = new Records<{ readonly id: string; readonly blocked: boolean }>();

/** The signed-in user has blocked somebody, given by id, whose things and conversation leave every list. */
export const newBlock = new Broadcast<string>();

/** Shows everywhere whether the signed-in user has blocked somebody. */
export function showBlocked(id: string, blocked: boolean): void {
  blocks.keepWhole({ id, blocked });
  fullProfiles.change(id, { blocked });
}

/** Whether the signed-in user has blocked somebody whom a list names, by now. */
export const isBlocked = ({ id, blocked }: { readonly id: string; readonly blocked?: boolean | null }): boolean =>
  blocks.get(id)?.blocked ?? blocked ?? false;

/** Somebody has been blocked since what names them was loaded. Nothing of theirs is to show any more. */
export function useBlocked(id = ""): boolean {
  return useSyncExternalStore(
    useCallback((notify) => blocks.watch(id, notify), [id]),
    () => blocks.get(id)?.blocked ?? false,
  );
}

/** The same for many, of whom it gives the blocked ones. The list of their ids should stay the same while they do. */
export function useBlockedAmong(ids: readonly string[]): ReadonlySet<string> {
  const known = useRecords(
    blocks,
    useMemo(() => ids.map((id) => ({ id, blocked: false })), [ids]),
  );
  return useMemo(() => new Set(known.filter(({ blocked }) => blocked).map(({ id }) => id)), [known]);
}

/** The signed-in user follows somebody more, given by id: who lists them has one more. */
export const newFollow = new Broadcast<string>();

const wishToFollow = lastWish<boolean>({
  show: (id, followed) => showFollowed(id, followed && !isBlocked({ id })),
  async send(id, followed) {
    const nbFollower = await (followed ? UserClient.followUser(id) : UserClient.unfollowUser(id));
    if (nbFollower !== undefined) fullProfiles.change(id, { nbFollower });
  },
  read: async (id) => (await UserClient.getUserFullProfile(id)).followed,
});

/**
 * Follows somebody, or no longer. It shows everywhere at once, and goes back everywhere when the server refuses. Who blocks
 * them before it is answered hears no more of it.
 */
export async function toggleFollowUser(
  user: Followable & { readonly fullname?: string | null },
  followed: boolean,
  { showMessage = true } = {},
): Promise<void> {
  const wish = wishToFollow(user.id, followed, isFollowed(user)).catch((failure: unknown) => {
    if (isBlocked({ id: user.id })) return false;
    throw failure;
  });
  if (!(await accepted(wish, {}, t("post-menu.follow-error"))) || isBlocked({ id: user.id })) return;
  if (followed) newFollow.broadcast(user.id);
  if (!showMessage) return;
  if (followed) showSuccessMessage(t("post-menu.followed-message", user.fullname ?? ""));
  else showSuccessMessage(t("post-menu.unfollowed-message"));
}
