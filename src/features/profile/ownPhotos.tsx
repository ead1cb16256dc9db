import type { ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import type { UserProfile } from "../../core/records/users.ts";
import { once } from "../../core/server/once.ts";
import { t } from "../../core/texts.ts";
import { inTurn } from "../../core/timing/inTurn.ts";
import { attempt, attemptAgain } from "../../widgets/dialogs/attempt.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { tellDone } from "../../widgets/dialogs/loading.tsx";
import { showSuccessMessage, showWarningMessage } from "../../widgets/dialogs/messages.tsx";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import { UserAvatar } from "../../widgets/pictures/UserAvatar.tsx";
import type { PostType } from "../feed/enumerations.ts";
import { renewPosts } from "../feed/renewPosts.ts";
import { showOwnChange } from "./showOwnChange.ts";
import { UserClient } from "./UserClient.ts";
import { userLogged, useUserLogged } from "./UserProfileViewModel.ts";

/** The two pictures that users have of themselves: the photo in the circle, and the wide one on top of their page. */
export type OwnPhoto = "avatar" | "banner";

const updates = { avatar: UserClient.updateAvatar, banner: UserClient.updateBanner };
/** What posts tell of a new one. */
const POST_TYPES: Record<OwnPhoto, PostType> = { avatar: "UPDATE_PROFILE_PHOTO", banner: "UPDATE_BANNER_PHOTO" };
const deletions = { avatar: UserClient.deleteAvatar, banner: UserClient.deleteBanner };

/** So many times each was changed here. */
const changes: Record<OwnPhoto, number> = { avatar: 0, banner: 0 };
/** Where the last one is that was chosen here. */
const chosen: Partial<Record<OwnPhoto, Address>> = {};

/** What was wished for last is there in the end, also when an earlier change takes long. */
const inOrder = <Result,>(photo: OwnPhoto, change: () => Promise<Result>): Promise<Result> =>
  inTurn(`own ${photo}`, change);

type Address = string | null | undefined;

export const isDefaultPhoto = (photo: OwnPhoto, profile: UserProfile): boolean =>
  photo === "avatar" ? profile.defaultProfilePhoto : profile.defaultBannerPhoto;

export const urlOf = (photo: OwnPhoto, { profilePhoto, bannerPhoto }: UserProfile): Address =>
  (photo === "avatar" ? profilePhoto : bannerPhoto)?.large?.url;

/** What follows the path may differ each time that the server tells it. */
const isSamePicture = (one: Address, other: Address) => one?.split("?", 1)[0] === other?.split("?", 1)[0];

/**
 * Goes back to the default picture, and tells whether it was there to be seen. Where another phone was quicker, a second
 * deletion would take an older post along, or the picture that is new: that shows first.
 */
async function giveUpNow(photo: OwnPhoto, seen: Address, isPostDeleted: boolean): Promise<boolean> {
  const now = await UserClient.loadUserProfile();
  const isDeleted = isDefaultPhoto(photo, now);
  // Who goes back to the default one doesn't want their own newer one either, which may have been on its way.
  const known = isPostDeleted ? [seen] : [seen, chosen[photo]];
  const isSeen = isDeleted || known.some((each) => isSamePicture(urlOf(photo, now), each));
  const find = async () => isDefaultPhoto(photo, await UserClient.loadUserProfile()) || undefined;
  const change = () => (isPostDeleted ? deletions[photo]() : updates[photo]("", true));
  if (isSeen && !isDeleted) await once()<unknown>(change, { find });
  await showOwnChange();
  if (!isSeen) showWarningMessage(t("update-profile.photo-changed-since"));
  return isSeen;
}

function giveUp(...asked: Parameters<typeof giveUpNow>): Promise<boolean> {
  const [photo] = asked;
  changes[photo]++;
  return inOrder(photo, () => giveUpNow(...asked));
}

/** What the server has, also where that is heard only while it shows. */
function PhotoNow({ photo }: { readonly photo: OwnPhoto }): ReactNode {
  const profile = useUserLogged();
  if (photo === "avatar") return <UserAvatar photo={profile?.profilePhoto} />;
  return <Picture photo={profile?.bannerPhoto} width={140} height={98} className="rounded-xl" />;
}

/**
 * Takes a picture as Base64 text. The user chose and cut it, and can send it again when that fails. When the answer gets
 * lost, only they can see whether it is theirs that is there: another phone may have changed it as well.
 */
export async function updateOwnPhoto(photo: OwnPhoto, base64: string): Promise<void> {
  const { topPage } = navigator;
  const update = async () => {
    await updates[photo](base64);
    return true;
  };
  const change = ++changes[photo];
  const send = async () => {
    const hasArrived = await once()(update, { find: async () => undefined, isNew: true }).finally(showOwnChange);
    const me = userLogged();
    if (me) chosen[photo] = urlOf(photo, me);
    return hasArrived;
  };
  const hasArrived = await attemptAgain(
    () =>
      inOrder(photo, send).catch((failure: unknown) => {
        if (change === changes[photo]) throw failure;
        return false; // they have chosen another one since
      }),
    {},
    {
      icon: <PhotoNow photo={photo} />,
      title: t("update-profile.photo-may-have-arrived-title"),
      message: t(
        photo === "avatar" ? "update-profile.avatar-may-have-arrived" : "update-profile.banner-may-have-arrived",
      ),
      cancelText: t("base.close"),
    },
  );
  if (hasArrived) tellDone(topPage, t("update-profile.update-success"));
}

/**
 * Goes back to the picture that everybody has at first, if the user is sure. True when the one that they have `seen` is no
 * longer theirs.
 */
export async function restoreDefaultPhoto(photo: OwnPhoto, seen: Address): Promise<boolean> {
  const isSure = await ask({
    newStyle: true,
    title: t("base.title-default-image"),
    message: t(
      photo === "avatar" ? "base.content-popup-default-image-avatar" : "base.content-popup-default-image-banner",
    ),
    okText: t("base.confirm"),
    cancelText: t("base.cancel"),
  });
  const isRestored = isSure ? await attempt(() => giveUp(photo, seen, false)) : undefined;
  if (isRestored) showSuccessMessage(t("post.default-photo-success"));
  return isRestored !== undefined;
}

/** The same, with the post about the picture. */
export async function deleteOwnPhoto(photo: OwnPhoto, seen: Address): Promise<boolean> {
  const isSure = await ask({
    newStyle: true,
    title: t("base.title-delete-image"),
    message: t(
      photo === "avatar" ? "base.content-popup-delete-image-avatar" : "base.content-popup-delete-image-banner",
    ),
    okText: t("base.delete-image"),
    cancelText: t("base.cancel"),
  });
  const isDeleted = isSure ? await attempt(() => giveUp(photo, seen, true)) : undefined;
  if (isDeleted) {
    const userId = userLogged()?.id;
    void renewPosts(({ owner, type }) => owner.id === userId && type === POST_TYPES[photo]);
    showSuccessMessage(t("post.delete-photo-success"));
  }
  return isDeleted !== undefined;
}
