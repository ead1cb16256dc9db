import { useEffect, useRef, type ReactNode } from "react";
import { checkSize, FileTooLarge } from "../../../core/files.ts";
import { logError } from "../../../core/log.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import type { Medium } from "../../../platform/pictures/photoLibrary.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { videoThumbnail } from "../pictures/videoFrames.ts";
import { ConfirmButton } from "./ConfirmButton.tsx";
import type { MediumFileVideo } from "./MediumFile.ts";
import { Thumbnail } from "./Thumbnail.tsx";
import { useChosenMedium } from "./useChosenMedium.ts";
import { VideoChooser } from "./VideoChooser.tsx";

async function withThumbnail(file: File) {
  checkSize(file.size);
  return { file, thumbnail: await videoThumbnail(file) };
}

function Preview({ picture }: { picture: File }): ReactNode {
  const image = useRef<HTMLImageElement>(null);
  useEffect(() => {
    const url = URL.createObjectURL(picture);
    image.current!.src = url;
    return () => URL.revokeObjectURL(url);
  }, [picture]);
  return <img ref={image} alt={t("base.chosen-video")} className="absolute inset-0 size-full object-cover" />;
}

/** Gives one video with its first picture, or that it is too large to be sent. */
export function VideoChooserBottomSheet({ current }: { current: MediumFileVideo | undefined }): ReactNode {
  const route = useRoute<MediumFileVideo | "tooLarge">();
  const { medium: chosen, choose, shown, wait } = useChosenMedium(current?.medium, withThumbnail);

  const refuse = () => route.close("tooLarge");
  const finish = async (medium: Medium | undefined, read: () => ReturnType<typeof withThumbnail>) => {
    try {
      route.close({ medium, ...(await whileLoading(read)) });
    } catch (failure) {
      if (failure instanceof FileTooLarge) return refuse();
      logError("Thumbnail err", failure);
      showErrorMessage(t("error.file-unreadable"));
    }
  };

  return (
    <Sheet name={t("base.choose-video")} hasHandle isTall canPull={false}>
      <div className="flex h-12 shrink-0 items-center justify-end px-4">
        <CloseButton />
      </div>
      <div className="relative aspect-10/7 shrink-0 bg-fill">
        {chosen && <Thumbnail medium={chosen} size={128} className="absolute size-full" />}
        {shown && <Preview picture={shown.prepared.thumbnail} />}
      </div>
      <hr className="border-divider" />
      <VideoChooser
        selectedMedia={chosen ? [chosen] : []}
        onChangeSelectedImage={([medium]) => choose(medium)}
        onPhotoTaken={(file) => void finish(undefined, () => withThumbnail(file))}
        onTooLarge={refuse}
      />
      {chosen && <ConfirmButton text={t("base.upload-image")} onPressed={() => void finish(chosen, wait)} />}
    </Sheet>
  );
}
