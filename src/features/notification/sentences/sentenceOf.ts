import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { commentSentence } from "./comments.ts";
import { COMPANIONS } from "./companions.ts";
import { EVENTS } from "./events.ts";
import { GENERAL } from "./general.ts";
import { PARTNER } from "./partner.ts";
import { filled, marked, withoutGaps, type Piece } from "./pieces.ts";

/** Somebody's donation now goes to another campaign of the receiver's. */
function movedDonation({ donate, actor, donateTarget }: UserNotification): readonly Piece[] {
  const words = t("notification.notification-change-donate-target");
  const code = donate?.code ? { text: donate.code, isCode: true } : "";
  return [...filled(words, code, marked(actor?.fullname)), marked(donateTarget && `"${donateTarget.name}"`), "."];
}

function compose(told: UserNotification): readonly Piece[] | undefined {
  const { type } = told;
  if (type === "ACTIVITY_NOTIFICATION_FOR_DONATE_OWNER_WHEN_CHANGE_DONATE_TARGET") return movedDonation(told);
  for (const sentences of [GENERAL, EVENTS, PARTNER, COMPANIONS])
    if (Object.hasOwn(sentences, type)) return sentences[type]!(told);
  return commentSentence(told);
}

/**
 * What a notification says, of itself alone; nothing for a kind that this version doesn't know, or where all that it
 * would say is gone.
 */
export function sentenceOf(told: UserNotification): readonly Piece[] | undefined {
  const pieces = compose(told)?.filter((piece) => piece !== "");
  if (!pieces?.length) return undefined;
  // The operator's words stay as they are.
  return told.type === "GENERIC" ? pieces : withoutGaps(pieces);
}
