import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { LoadedSection } from "../../../widgets/pages/LoadedSection.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ImageSlides } from "../../feed/cards/ImageSlides.tsx";
import { openUserPageShowAllMedia } from "../routes.ts";
import type { BlockProps } from "./blocks.ts";

/** The newest photos and videos of somebody else. One's own stand behind a button above the posts. */
export function MediaBlock({ model, profile, isMyPage }: BlockProps): ReactNode {
  if (isMyPage) return null;
  const title = t("donate-details.image-video");
  return (
    <LoadedSection
      className="px-4"
      of={model.medias}
      title={title}
      isEmpty={(medias) => medias.length === 0}
      onRetry={() => void model.medias.load()}
    >
      {(medias) =>
        medias.length > 0 && (
          <section className="border-b-8 border-fill px-4 pb-6">
            <SectionHeading
              title={title}
              link={t("base.show-all")}
              onTap={() => void openUserPageShowAllMedia({ userId: profile.id })}
            />
            <ImageSlides medias={medias} />
          </section>
        )
      }
    </LoadedSection>
  );
}
