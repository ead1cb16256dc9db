import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { openEditDonateTargetStory } from "../routes.ts";
import type { PartProps } from "./parts.ts";

const openLink = (address: string) => void handleTapLink(address);

/** Why the money is needed, in the owner's words. */
export function StoryPart({ campaign, isOwner }: PartProps): ReactNode {
  const mayEdit = isOwner && campaign.canUpdate;
  return (
    <section>
      <SectionHeading
        title={t("donate-details.story")}
        link={mayEdit ? t("base.edit") : undefined}
        onTap={() => void openEditDonateTargetStory({ campaign })}
      />
      {/* Collapsing a long story scrolls back to its beginning, together with the heading. */}
      <div className="*:scroll-mt-16">
        <ExpandableText text={campaign.description ?? ""} collapsedMaxLines={5} onTapLink={openLink} />
      </div>
    </section>
  );
}
