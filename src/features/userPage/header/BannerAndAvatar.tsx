import type { ReactNode } from "react";
import IconCamera from "~icons/tabler/camera";
import defaultBanner from "../../../assets/images/default_banner.svg";
import { BANNER } from "../../../core/records/media.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { openImageDetailView } from "../../media/routes.ts";
import { changeOwnPhoto } from "../../profile/changeOwnPhoto.tsx";
import type { OwnPhoto } from "../../profile/ownPhotos.tsx";

interface PhotoButtonProps {
  readonly url: string | null | undefined;
  readonly own: OwnPhoto | undefined;
  readonly label: string;
  readonly className: string;
  readonly children: ReactNode;
}

/** A picture that a tap shows large, where there is one. */
function PhotoButton({ url, own, label, className, children }: PhotoButtonProps): ReactNode {
  return (
    <button
      type="button"
      aria-label={label}
      disabled={!url}
      onClick={() => url && void openImageDetailView({ url, own })}
      className={className}
    >
      {children}
    </button>
  );
}

function ChangeButton({ photo, label, className }: { photo: OwnPhoto; label: string; className: string }): ReactNode {
  return (
    <span className={`absolute ${className}`}>
      <button
        type="button"
        aria-label={label}
        onClick={() => void changeOwnPhoto(photo)}
        className="thumb rounded-full bg-fill p-1.5 text-ink ring-2 ring-white"
      >
        <IconCamera className="size-5" />
      </button>
    </span>
  );
}

interface Props {
  readonly profile: UserFullProfile;
  readonly isMyPage: boolean;
}

/** The pictures on top of somebody's page: the photo lies half on the banner. Their owner can change them. */
export function BannerAndAvatar({ profile, isMyPage }: Props): ReactNode {
  const { bannerPhoto, profilePhoto, showFrame, framePhoto } = profile;
  return (
    <div className="relative z-2 shrink-0 pb-21">
      <PhotoButton
        url={bannerPhoto?.large?.url}
        own={isMyPage ? "banner" : undefined}
        label={t("user-page.view-banner")}
        className="block aspect-10/7 w-full bg-fill"
      >
        <Picture photo={bannerPhoto} fallback={defaultBanner} {...BANNER} className="size-full" />
      </PhotoButton>
      <PhotoButton
        url={profilePhoto?.large?.url}
        own={isMyPage ? "avatar" : undefined}
        label={t("user-page.view-avatar")}
        className="absolute bottom-0 left-1/2 grid size-42 -translate-x-1/2 place-items-center rounded-full bg-white"
      >
        <CircleUserAvatar photo={profilePhoto} size={162} ringWidth={3} gap={4} />
        {showFrame && framePhoto && (
          <Picture
            photo={framePhoto}
            fallback={NO_PICTURE}
            width={162}
            height={162}
            className="absolute inset-[3px] rounded-full bg-transparent object-fill"
          />
        )}
      </PhotoButton>
      {isMyPage && (
        <>
          <ChangeButton photo="banner" label={t("user-page.change-banner")} className="right-3 bottom-23" />
          <ChangeButton
            photo="avatar"
            label={t("user-page.change-avatar")}
            className="right-[calc(50%-69px)] bottom-0"
          />
        </>
      )}
    </div>
  );
}
