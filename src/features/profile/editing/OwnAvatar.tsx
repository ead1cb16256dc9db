/*
 * Draws the user's photo as a button, with an edit button below that chooses a new photo in either
 * case. The label and the action of the photo hang on the same value, so what is read out can't
 * disagree with what a tap does.
 */
import type { ReactNode } from "react";
import type { UserProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { UserAvatar } from "../../../widgets/pictures/UserAvatar.tsx";
import { openImageDetailView } from "../../media/routes.ts";
import { changeOwnPhoto } from "../changeOwnPhoto.tsx";
import { isDefaultPhoto } from "../ownPhotos.tsx";

/** The user's photo, which a tap shows large. Where it is only the default one, a tap chooses another. */
export function OwnAvatar({ profile }: { readonly profile: UserProfile }): ReactNode {
  const url = profile.profilePhoto?.large?.url;
  // Undefined both without a url and for the default photo. The picture still gets url itself,
  // default or not.
  const own = url && !isDefaultPhoto("avatar", profile) ? url : undefined;
  return (
    <div className="flex flex-col items-center">
      <button
        type="button"
        aria-label={t(own ? "user-page.view-avatar" : "user-page.change-avatar")}
        onClick={() => void (own ? openImageDetailView({ url: own, own: "avatar" }) : changeOwnPhoto("avatar"))}
        className="rounded-full"
      >
        <UserAvatar photo={url} />
      </button>
      <button
        type="button"
        onClick={() => void changeOwnPhoto("avatar")}
        className="text-title-small min-h-10 min-w-16 px-4"
      >
        {t("base.edit")}
      </button>
    </div>
  );
}
