import type { ReactNode } from "react";
import IconPlus from "~icons/tabler/plus";
import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ImageSlides } from "../../feed/cards/ImageSlides.tsx";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { addPhotos } from "../addPhotos.ts";
import { openDonateTargetShowAllMedia } from "../routes.ts";
import type { PartProps } from "./parts.ts";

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
    <section>
      <SectionHeading
        title={t("donate-details.image-video")}
        link={medias.length > 0 ? t("base.show-all") : undefined}
        onTap={() => void openDonateTargetShowAllMedia({ campaign })}
      />
      <ImageSlides medias={medias}>
        <AddImage campaignId={campaign.id} />
      </ImageSlides>
    </section>
  );
}
