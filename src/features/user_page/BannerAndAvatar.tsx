import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import type { UserFullProfile } from "../../core/users.ts";
import { CircleUserAvatar } from "../../widgets/pictures/CircleUserAvatar.tsx";
import { NO_PICTURE, Picture } from "../../widgets/pictures/Picture.tsx";
import { openImageDetailView } from "../media/routes.ts";

interface PhotoButtonProps {
  readonly url: string | null | undefined;
  readonly label: string;
  readonly className: string;
  readonly children: ReactNode;
}

/** A picture that a tap shows large, where there is one. */
function PhotoButton({ url, label, className, children }: PhotoButtonProps): ReactNode {
  return (
    <button
      type="button"
      aria-label={label}
      disabled={!url}
      onClick={() => url && void openImageDetailView({ url })}
      className={className}
    >
      {children}
    </button>
  );
}

/** The pictures on top of somebody's page: the photo lies half on the banner. */
export function BannerAndAvatar({ profile }: { profile: UserFullProfile }): ReactNode {
  const { bannerPhoto, profilePhoto, showFrame, framePhoto } = profile;
  return (
    <div className="relative shrink-0 pb-21">
      <PhotoButton
        url={bannerPhoto?.large?.url}
        label={t("user-page.view-banner")}
        className="block aspect-10/7 w-full bg-fill"
      >
        <Picture photo={bannerPhoto} fallback={NO_PICTURE} width={390} height={273} className="size-full" />
      </PhotoButton>
      <PhotoButton
        url={profilePhoto?.large?.url}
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
    </div>
  );
}
