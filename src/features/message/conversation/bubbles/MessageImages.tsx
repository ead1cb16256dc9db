import type { ReactNode } from "react";
import type { Media } from "../../../../core/records/media.ts";
import { t } from "../../../../core/texts.ts";
import { Picture } from "../../../../widgets/pictures/Picture.tsx";
import { useAppWidth } from "../../../../widgets/pictures/useAppWidth.ts";
import { openImageDetailView } from "../../../media/routes.ts";
import { PictureGrid } from "./PictureGrid.tsx";
import { PORTRAIT, widthOf } from "./sizes.ts";

function ImageButton({ media, width, height }: { media: Media; width: number; height: number }): ReactNode {
  const url = media.urls?.large?.url;
  return (
    <button
      type="button"
      aria-label={t("post.view-photo")}
      onClick={(event) => {
        event.stopPropagation();
        if (url) void openImageDetailView({ url });
      }}
      className="block size-full"
    >
      <Picture photo={media.urls} width={width} height={height} className="size-full" />
    </button>
  );
}

/** The pictures of a message: one keeps its proportions. */
export function MessageImages({ medias, isMine }: { medias: readonly Media[]; isMine: boolean }): ReactNode {
  const screen = useAppWidth();
  const [only, ...others] = medias;
  if (!only || others.length > 0) {
    return (
      <PictureGrid items={medias} isMine={isMine} keyOf={({ id }) => id}>
        {(media, side) => <ImageButton media={media} width={side} height={side} />}
      </PictureGrid>
    );
  }
  const ratio = only.ratio || PORTRAIT;
  const width = widthOf(ratio, screen);
  return (
    <div className="overflow-hidden rounded-2xl" style={{ width, height: width / ratio }}>
      <ImageButton media={only} width={width} height={width / ratio} />
    </div>
  );
}
