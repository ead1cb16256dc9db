import type { ReactNode } from "react";
import { photoUrl } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { openDetailVideo } from "../routes.ts";

interface Props {
  readonly data: PostInfo;
  /** How large it is shown, which its classes may stretch. */
  readonly width: number;
  readonly height: number;
  readonly className: string;
  /** The play button, and its icon. */
  readonly buttonSize?: number;
  readonly iconSize?: number;
}

/** The picture of somebody's video, which opens the player. A video may have none: it plays all the same. */
export function VideoStill({ data, width, height, className, buttonSize, iconSize }: Props): ReactNode {
  const photo = data.medias?.[0]?.urls;
  return (
    <button
      type="button"
      aria-label={t("base.play")}
      onClick={() => void openDetailVideo({ postId: data.id })}
      className={`relative block bg-ink ${className}`}
    >
      {photo && photoUrl(photo, width, height) && (
        <TellingPicture photo={photo} width={width} height={height} className="size-full" />
      )}
      <ButtonPlayVideo size={buttonSize} iconSize={iconSize} />
    </button>
  );
}
