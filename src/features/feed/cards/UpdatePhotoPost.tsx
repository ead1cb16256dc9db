import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { openImageDetailView } from "../../media/routes.ts";
import type { PostInfo } from "../records.ts";

interface Props {
  readonly data: PostInfo;
}

interface NewPhotoProps extends Props {
  readonly width: number;
  readonly height: number;
  readonly className: string;
}

function NewPhoto({ data, width, height, className }: NewPhotoProps): ReactNode {
  const photo = data.medias?.[0]?.urls;
  const url = photo?.large?.url;
  return (
    <button
      type="button"
      aria-label={t("post.view-photo")}
      disabled={!url}
      onClick={() => url && void openImageDetailView({ url })}
      className={`block overflow-hidden border-divider ${className}`}
    >
      <Picture photo={photo} width={width} height={height} className="size-full" />
    </button>
  );
}

/** Somebody's new profile picture. */
export function UpdateAvatarPost({ data }: Props): ReactNode {
  return <NewPhoto data={data} width={240} height={240} className="mx-auto size-60 rounded-full border" />;
}

/** The new picture at the top of somebody's page. */
export function UpdateBannerPost({ data }: Props): ReactNode {
  return <NewPhoto data={data} width={390} height={273} className="aspect-10/7 w-full border-y" />;
}
