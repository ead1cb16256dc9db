import { useEffect, useRef, type ReactNode } from "react";
import { t } from "../../../../core/texts.ts";
import { Picture } from "../../../../widgets/pictures/Picture.tsx";
import { useAppWidth } from "../../../../widgets/pictures/useAppWidth.ts";
import { fileKey } from "../../../media/inputs/fileKey.ts";
import { previewOf, tileOf } from "../../../media/pictures/pictures.ts";
import { useMadeOf } from "../../../media/pictures/useMadeOf.ts";
import type { SentImage, UploadingMessageDetail } from "../Outbox.ts";
import { PictureGrid } from "./PictureGrid.tsx";
import { widthOf } from "./sizes.ts";

const TILE = 400;
const tile = (file: File, signal: AbortSignal) => tileOf(file, TILE, signal);

interface Props {
  readonly image: SentImage;
  readonly make: typeof previewOf;
  readonly width: number;
  readonly height: number;
}

function SentPicture({ image, make, width, height }: Props): ReactNode {
  const { url } = useMadeOf(image.file, make);
  return (
    <>
      {url && <Picture photo={url} width={width} height={height} className="size-full" />}
      <span className="absolute inset-0 flex items-center justify-center bg-black/20">
        <span className="size-6 animate-spin rounded-full border-2 border-white border-t-transparent" />
      </span>
    </>
  );
}

/** Pictures that are still on their way, as the device has them. */
export function ItemUploadingImageDetail({ images }: Pick<UploadingMessageDetail, "images">): ReactNode {
  const screen = useAppWidth();
  const [only, ...others] = images;
  const width = widthOf(only?.ratio ?? 1, screen);
  const box = useRef<HTMLDivElement>(null);
  // Who sends them while reading above would else see nothing of it.
  useEffect(() => {
    box.current!.scrollIntoView({ block: "end" });
  }, []);
  return (
    <div ref={box} role="status" aria-label={t("base.loading")} className="mt-1 flex scroll-mb-4 justify-end px-4">
      {only && others.length === 0 ? (
        <div className="relative overflow-hidden rounded-2xl bg-fill" style={{ width, height: width / only.ratio }}>
          <SentPicture image={only} make={previewOf} width={width} height={width / only.ratio} />
        </div>
      ) : (
        <PictureGrid items={images} isMine keyOf={({ file }) => String(fileKey(file))}>
          {(image, side) => <SentPicture image={image} make={tile} width={side} height={side} />}
        </PictureGrid>
      )}
    </div>
  );
}
