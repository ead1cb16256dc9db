import { useRef, useState, type ReactNode } from "react";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import type { Media } from "../../../core/records/media.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { openMediaView } from "../../feed/routes.ts";
import { GridMediaImage } from "../../media/cards/GridMediaImage.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { addPhotos } from "../addPhotos.ts";
import { campaigns } from "../campaigns.ts";
import { deletePhotos } from "../deletePhotos.ts";
import type { DonateTarget } from "../records.ts";

/** All photos of a campaign. Its owner can add some, and choose some to delete. */
export default function DonateTargetShowAllMediaScreen({ campaign }: { campaign: DonateTarget }): ReactNode {
  const route = useRoute();
  const isOwner = useIsMe(campaign.owner.id);
  const medias = useRecord(campaigns, campaign)?.medias ?? [];
  /** Only while the owner is editing. */
  const [chosen, setSelected] = useState<readonly Media[]>();
  const selected = chosen?.filter(({ id }) => medias.some((media) => media.id === id));

  useMayLeave(() => {
    setSelected(undefined);
    return selected === undefined;
  });

  const isDeleting = useRef(false);
  const toggle = (media: Media) => {
    if (isDeleting.current && waitsAgain()) return;
    const others = selected!.filter(({ id }) => id !== media.id);
    setSelected(others.length < selected!.length ? others : [...others, media]);
  };
  const remove = async (photos: readonly Media[]) => {
    isDeleting.current = true;
    const left = await deletePhotos(campaign.id, photos);
    isDeleting.current = false;
    if (left === undefined) return false;
    setSelected(undefined);
    if (left === 0) route.close();
    return true;
  };
  const look = (initialIndex: number) =>
    void openMediaView({
      medias,
      initialIndex,
      canDelete: isOwner,
      onDelete: (media) => remove([media]),
      watch: (tell) => campaigns.watch(campaign.id, () => tell(campaigns.get(campaign.id)?.medias ?? [])),
    });

  const title = selected?.length
    ? `${selected.length} ${t("donation.choosed-photo", selected.length)}`
    : t("donate-details.image-video");
  return (
    <>
      <MAppBar
        title={title}
        actions={
          isOwner && (
            <button
              type="button"
              onClick={() => setSelected(selected ? undefined : [])}
              className="text-title-small min-h-10 px-4"
            >
              {t(selected ? "base.done" : "base.edit")}
            </button>
          )
        }
      />
      {selected && selected.length > 0 && (
        <footer className="order-last shrink-0 bg-white pb-safe shadow-top">
          <button type="button" onClick={() => void remove(selected)} className="text-title-small w-full px-4 py-3">
            {t("base.delete-selected-photos")}
          </button>
        </footer>
      )}
      <div className="min-h-0 grow overflow-y-auto pb-safe">
        <GridMediaImage
          medias={medias}
          selected={selected}
          onTap={(media, index) => (selected ? toggle(media) : look(index))}
          onAdd={isOwner && !selected ? () => void addPhotos(campaign.id) : undefined}
        />
      </div>
    </>
  );
}
