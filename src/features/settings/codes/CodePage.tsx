import { useDeferredValue, useRef, type ReactNode } from "react";
import IconShare from "~icons/tabler/share";
import { t } from "../../../core/texts.ts";
import { elementPhoto } from "../../../platform/pictures/elementPhoto.ts";
import { sharePhotoFile } from "../../../platform/pictures/photoFiles.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { BrandGround } from "../../../widgets/pictures/BrandGround.tsx";

interface Props {
  readonly title: string;
  readonly code: ReactNode;
  /** What stands below the code. */
  readonly details: ReactNode;
  /** The same for whoever gets the picture, who can't tap anything on it. */
  readonly sharedTitle: string;
  readonly sharedDetails?: ReactNode;
}

const COLUMN = "flex flex-col items-center gap-8 px-4 py-8";

async function shareCard(card: HTMLElement): Promise<void> {
  try {
    const photo = await whileLoading(() => elementPhoto(card, "image.png"));
    await sharePhotoFile(photo, "");
  } catch (failure) {
    showFailure(failure, t("user-settings.share-qr-failed"));
  }
}

/** A code to show to somebody, or to share as a picture: a card of its own, which lies out of sight. */
export function CodePage({ title, code, details, sharedTitle, sharedDetails = details }: Props): ReactNode {
  const card = useRef<HTMLDivElement>(null);
  // A moment after the page: making a code keeps a slow phone from answering, and the card has one of its own.
  const hasCard = useDeferredValue(true, false);
  return (
    <div className="relative min-h-0 grow overflow-x-hidden overflow-y-auto">
      <div className={COLUMN}>
        <p className="text-center text-14 text-balance text-white">{title}</p>
        {code}
        {details}
        <button
          type="button"
          aria-label={t("base.share")}
          disabled={!hasCard}
          onClick={() => void shareCard(card.current!)}
          className="grid size-16 shrink-0 place-items-center rounded-full bg-white text-primary active:brightness-90"
        >
          <IconShare className="size-7" />
        </button>
      </div>
      {hasCard && (
        <div aria-hidden inert className="absolute top-0 left-full w-full">
          <div ref={card} className={`relative isolate overflow-hidden bg-primary ${COLUMN}`}>
            <BrandGround />
            <p className="text-center text-15 text-balance text-white">{sharedTitle}:</p>
            {code}
            {sharedDetails}
          </div>
        </div>
      )}
    </div>
  );
}
