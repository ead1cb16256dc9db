import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import type { Media } from "../../core/media.ts";
import { t } from "../../core/texts.ts";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { openMediaView } from "../feed/routes.ts";
import { addPhotos } from "./addPhotos.ts";
import type { PartProps } from "./parts.ts";
import { openDonateTargetShowAllMedia } from "./routes.ts";
import { SectionHeading } from "../../widgets/texts/SectionHeading.tsx";

const MOST_SHOWN = 10;

interface SlideProps {
  readonly medias: readonly Media[];
  readonly index: number;
}

/** One photo of a row. It opens all of them, beginning there. */
function ImageSlide({ medias, index }: SlideProps): ReactNode {
  return (
    <button
      type="button"
      aria-label={t("base.photo-of", index + 1, medias.length)}
      onClick={() => void openMediaView({ medias, initialIndex: index })}
      className="relative size-20 shrink-0 overflow-hidden rounded-xl after:absolute after:inset-0 after:bg-ink/5"
    >
      <Picture photo={medias[index]!.urls} width={80} height={80} loading="lazy" className="size-full" />
    </button>
  );
}

function AddImage({ campaignId }: { campaignId: string }): ReactNode {
  const add = async () => {
    if (!(await addPhotos(campaignId))) return;
    showSuccessMessage(t("donation.update-donate-target-success"));
    void homeFeedViewModelProvider.read().refreshData();
  };
  return (
    <button
      type="button"
      aria-label={t("donation.add-photo")}
      onClick={() => void add()}
      className="grid size-19.5 place-items-center rounded-lg border border-dashed border-grey-light text-primary"
    >
      <IconPlus className="size-5" />
    </button>
  );
}

/** The campaign's photos and videos. */
export function ImagePart({ campaign, isWhole, isOwner }: PartProps): ReactNode {
  const medias = campaign.medias ?? [];
  if (medias.length === 0 && !(isOwner && isWhole)) return null;
  return (
    <section className="mt-4">
      <SectionHeading
        title={t("donate-details.image-video")}
        link={medias.length > 0 ? t("base.show-all") : undefined}
        onTap={() => void openDonateTargetShowAllMedia({ campaign })}
      />
      <div className="-mx-4 mt-2 flex gap-2 overflow-x-auto px-4">
        {medias.length === 0 && <AddImage campaignId={campaign.id} />}
        {medias.slice(0, MOST_SHOWN).map(({ id }, index) => (
          <ImageSlide key={id} medias={medias} index={index} />
        ))}
      </div>
    </section>
  );
}
