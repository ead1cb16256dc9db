import type { ReactNode } from "react";
import { logError } from "../../../core/log.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { loadFullProfile } from "../../profile/fullProfile.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { SwitchRow } from "../SwitchRow.tsx";
import { changeOwnSetting } from "./changeOwnSetting.ts";

async function changeFrame({ id }: UserProfile, showFrame: boolean): Promise<void> {
  await changeOwnSetting("showFrame", showFrame);
  loadFullProfile(id).catch((failure: unknown) => logError("The user's page stays as it was", failure));
}

/** The frame that the service has made for somebody's photo, to be worn or not. */
export default function AvatarPhotoFrameSettingScreen(): ReactNode {
  const profile = useUserLogged();
  const frame = profile?.framePhoto;
  const isFramed = Boolean(frame && profile?.showFrame);
  return (
    <>
      <MAppBar title={t("user-settings.avatar")} />
      <div className="grow overflow-y-auto px-4 pb-safe">
        <div className="relative mx-auto my-6 grid size-41.5 place-items-center rounded-full bg-white">
          <CircleUserAvatar photo={profile?.profilePhoto} size={160} ringWidth={3} gap={4} />
          {isFramed && (
            <Picture
              photo={frame}
              fallback={NO_PICTURE}
              width={162}
              height={162}
              className="absolute inset-0 m-auto size-40.5 rounded-full bg-transparent object-fill"
            />
          )}
        </div>
        <SwitchRow
          title={t("user-settings.add-frames-for-avatars")}
          value={isFramed}
          disabled={!frame}
          onChanged={(value) => profile && void changeFrame(profile, value)}
        >
          {t("user-settings.note-add-frames-for-avatars")}
        </SwitchRow>
      </div>
    </>
  );
}
