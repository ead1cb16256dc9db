import { useEffect, useRef, type ReactNode } from "react";
import { useViewModel } from "../../../../core/state/ViewModel.ts";
import { t } from "../../../../core/texts.ts";
import { Picture } from "../../../../widgets/pictures/Picture.tsx";
import { useAppWidth } from "../../../../widgets/pictures/useAppWidth.ts";
import { fileKey } from "../../../media/inputs/fileKey.ts";
import { previewOf, tileOf } from "../../../media/pictures/pictures.ts";
import { useMadeOf } from "../../../media/pictures/useMadeOf.ts";
import { outboxProvider, type SentImage, type UploadingMessageDetail } from "../Outbox.ts";
import { PictureGrid } from "./PictureGrid.tsx";
import { widthOf } from "./sizes.ts";

const TILE = 400;
const tile = (file: File, signal: AbortSignal) => tileOf(file, TILE, signal);

interface Props {
  readonly image: SentImage;
  readonly make: typeof previewOf;
  readonly width: number;
  readonly height: number;
  readonly isMoving: boolean;
}

function SentPicture({ image, make, width, height, isMoving }: Props): ReactNode {
  const { url } = useMadeOf(image.file, make);
  return (
    <>
      {url && <Picture photo={url} width={width} height={height} className="size-full" />}
      <span className="absolute inset-0 flex items-center justify-center bg-black/20">
        {isMoving && <span className="size-6 animate-spin rounded-full border-2 border-white border-t-transparent" />}
      </span>
    </>
  );
}

/** What can be done with pictures that didn't get there. */
function Unsent({ message }: { message: UploadingMessageDetail }): ReactNode {
  const outbox = useViewModel(outboxProvider);
  return (
    <div className="flex text-12">
      <button type="button" onClick={() => outbox.giveUp(message)} className="min-h-10 px-3 text-grey">
        {t("base.cancel")}
      </button>
      <button
        type="button"
        onClick={() => void outbox.sendAgain(message)}
        className="min-h-10 pl-3 font-semibold text-primary"
      >
        {t("base.retry")}
      </button>
    </div>
  );
}

/** Pictures that are still on their way, or didn't get there, as the device has them. */
export function ItemUploadingImageDetail({ message }: { readonly message: UploadingMessageDetail }): ReactNode {
  const { images, hasFailed } = message;
  const screen = useAppWidth();
  const [only, ...others] = images;
  const width = widthOf(only?.ratio ?? 1, screen);
  const box = useRef<HTMLDivElement>(null);
  // Who sends them while reading above would else see nothing of it.
  useEffect(() => {
    box.current!.scrollIntoView({ block: "end" });
  }, []);
  return (
    <div ref={box} className="mt-1 flex scroll-mb-4 flex-col items-end px-4">
      <div {...(!hasFailed && { role: "status", "aria-label": t("base.loading") })}>
        {only && others.length === 0 ? (
          <div className="relative overflow-hidden rounded-2xl bg-fill" style={{ width, height: width / only.ratio }}>
            <SentPicture
              image={only}
              make={previewOf}
              width={width}
              height={width / only.ratio}
              isMoving={!hasFailed}
            />
          </div>
        ) : (
          <PictureGrid items={images} isMine keyOf={({ file }) => String(fileKey(file))}>
            {(image, side) => (
              <SentPicture image={image} make={tile} width={side} height={side} isMoving={!hasFailed} />
            )}
          </PictureGrid>
        )}
      </div>
      {hasFailed && <Unsent message={message} />}
    </div>
  );
}
