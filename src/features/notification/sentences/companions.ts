import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { andOthers, marked, type Piece } from "./pieces.ts";

type Sentence = (told: UserNotification) => readonly Piece[];

const campaign = ({ companion }: UserNotification) => marked(companion?.donateTarget?.name);

/** The texts around the names bring their own blanks. */
const asked =
  (words: () => string): Sentence =>
  (told) => {
    const { user, companionNumber } = told.companion ?? {};
    return [marked(user?.fullname), andOthers((companionNumber ?? 0) - 1), words(), campaign(told), "."];
  };

const happened =
  (before: () => string, after: () => string): Sentence =>
  (told) => [before(), campaign(told), after()];

const refused =
  (before: () => string, after: () => string): Sentence =>
  (told) => [marked(told.donateTarget?.owner.fullname), before(), campaign(told), after()];

/** What is told of people who collect for others' campaigns. */
export const COMPANIONS: Readonly<Record<string, Sentence>> = {
  COMPANION_REQUEST: asked(() => t("s2s.COMPANION_REQUEST")),
  COMPANION_START: asked(() => t("s2s.COMPANION_START")),
  COMPANION_REACH: happened(
    () => t("s2s.COMPANION_REACH_1"),
    () => t("s2s.COMPANION_REACH_2"),
  ),
  COMPANION_END: happened(
    () => t("s2s.COMPANION_END_1"),
    () => t("s2s.COMPANION_END_2"),
  ),
  COMPANION_APPROVED: happened(
    () => t("s2s.COMPANION_APPROVED_1"),
    () => t("s2s.COMPANION_APPROVED_2"),
  ),
  COMPANION_PAUSED: happened(
    () => t("s2s.COMPANION_PAUSED_1"),
    () => t("s2s.COMPANION_PAUSED_2"),
  ),
  COMPANION_CANCELED: refused(
    () => t("s2s.COMPANION_CANCELED_1"),
    () => t("s2s.COMPANION_CANCELED_2"),
  ),
  COMPANION_DELETED: refused(
    () => t("s2s.COMPANION_DELETED_1"),
    () => t("s2s.COMPANION_DELETED_2"),
  ),
};
