import type { ReactNode } from "react";
import picture from "../../../assets/images/empty/no_more_video.svg";
import { returnToFeed } from "../../../core/navigation/mainMenu.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { openCreateVideoPost } from "../../composer/routes.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";

function createVideo(): void {
  returnToFeed();
  void openCreateVideoPost();
}

/** What follows the last video. */
export function NoMoreVideo(): ReactNode {
  const mayCreate = useUserLogged()?.verified ?? false;
  return (
    <div className="flex size-full flex-col items-center justify-center gap-8 bg-white px-4 text-center">
      <img src={picture} alt="" width={178} height={178} />
      <p className="text-body text-balance text-ink">{t("top-video.no-more-video-suggest")}</p>
      {mayCreate ? (
        <PrimaryButton text={t("top-video.create-video")} onPressed={createVideo} />
      ) : (
        <PrimaryButton text={t("top-video.go-to-feed")} onPressed={returnToFeed} />
      )}
    </div>
  );
}
