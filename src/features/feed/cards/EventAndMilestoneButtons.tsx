import type { ReactNode } from "react";
import IconEvent from "~icons/tabler/calendar-event";
import IconStar from "~icons/tabler/star";
import { t } from "../../../core/texts.ts";
import { PillButton } from "../../../widgets/buttons/PillButton.tsx";
import { openListEvent } from "../../event/routes.ts";
import { openListMilestone } from "../../journey/routes.ts";

interface Props {
  readonly userId: string;
  /** Only what belongs to this campaign of theirs. */
  readonly donateTargetId?: string;
}

/** The ways from somebody's posts to their events and milestones. */
export function EventAndMilestoneButtons(theirs: Props): ReactNode {
  return (
    <>
      <PillButton icon={<IconEvent />} text={t("user-page.event-list")} onTap={() => void openListEvent(theirs)} />
      <PillButton
        icon={<IconStar />}
        text={t("user-page.milestone-list")}
        onTap={() => void openListMilestone(theirs)}
      />
    </>
  );
}
