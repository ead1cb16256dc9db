import type { ReactNode } from "react";
import IconFollow from "~icons/tabler/bell-plus";
import IconChevronDown from "~icons/tabler/chevron-down";
import IconEdit from "~icons/tabler/pencil";
import { eventStage } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { CardButton } from "../../../widgets/buttons/CardButton.tsx";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { clickFollowEvent } from "../eventAnswers.tsx";
import { clickEditEvent } from "../eventMenu.tsx";
import type { EventModel } from "../records.ts";

/** Answers an event, or changes the answer. */
function FollowButton({ event }: { event: EventModel }): ReactNode {
  const hasAnswered = event.status === "FOLLOW" || event.status === "WILL_PARTICIPATE";
  const label = !event.status
    ? "event.follow-upcase"
    : event.status === "FOLLOW"
      ? "event.followed"
      : "event.will-participate-upcase";
  return (
    <CardButton look={hasAnswered ? "soft" : "strong"} onTap={() => void clickFollowEvent(event)}>
      {!hasAnswered && <IconFollow className="size-4" />}
      {t(label)}
      {hasAnswered && <IconChevronDown className="size-4" />}
    </CardButton>
  );
}

interface Props {
  readonly event: EventModel;
  /** How the owner's button looks. */
  readonly editLook?: "tag" | "strong";
}

/** What somebody can do with an event: its owner changes it until it starts, everybody else answers it until it ends. */
export function EventButton({ event, editLook = "tag" }: Props): ReactNode {
  const isOwner = useIsMe(event.owner?.id);
  const stage = eventStage(event);
  if (!isOwner) return stage === "ended" ? null : <FollowButton event={event} />;
  return (
    stage === "upcoming" && (
      <CardButton look={editLook} onTap={() => void clickEditEvent(event)}>
        <IconEdit className="size-4" />
        {t("base.edit")}
      </CardButton>
    )
  );
}
