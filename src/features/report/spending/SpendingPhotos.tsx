import type { ReactNode } from "react";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { openMediaView } from "../../feed/routes.ts";
import { MediaCell } from "../../media/cards/MediaCell.tsx";

/** The photos that show a spending, to look at. */
export function SpendingPhotos({ medias }: { readonly medias: readonly Media[] }): ReactNode {
  if (medias.length === 0) return null;
  return (
    <section className="-mt-4">
      <SectionHeading title={t("base.photos")} />
      <div className="grid grid-cols-4 gap-2 *:overflow-hidden *:rounded-lg">
        {medias.map((media, index) => (
          <MediaCell
            key={media.id}
            media={media}
            place={index + 1}
            total={medias.length}
            onTap={() => void openMediaView({ medias, initialIndex: index })}
          />
        ))}
      </div>
    </section>
  );
}
