import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { andOthers, marked, type Piece } from "./pieces.ts";

type Sentence = (told: UserNotification) => readonly Piece[];

/** "The event Warm winter that you follow has begun." */
const scheduled =
  (words: () => string, { withDate = false } = {}): Sentence =>
  ({ event }) => {
    const { name, startTime } = event ?? {};
    const date = withDate && startTime && formatStringDateToString(formatServerDate(startTime));
    return [
      t("notification.event-start"),
      " ",
      marked(name),
      " ",
      words(),
      date ? ` ${t("notification.on-day", date)}` : "",
      withDate ? "." : "",
    ];
  };

const answered =
  (words: () => string, count: (told: UserNotification) => number | null | undefined = () => 0): Sentence =>
  (told) => [marked(told.actor?.fullname), andOthers(count(told)), " ", words(), " ", marked(told.event?.name), "."];

const followed = () => t("notification.followed-event");
const joined = () => t("notification.joined-event");

/** What is told of events, and of campaigns that need help at once. */
export const EVENTS: Readonly<Record<string, Sentence>> = {
  PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_OWNER_EVENT: scheduled(() => t("notification.are-you-upcoming"), {
    withDate: true,
  }),
  PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_USER_FOLLOW_EVENT: scheduled(() => t("notification.are-interested-await"), {
    withDate: true,
  }),
  PUSH_NOTI_EVENT_START_TO_OWNER_EVENT: scheduled(() => t("notification.are-you-create-start")),
  PUSH_NOTI_EVENT_START_TO_USER_FOLLOW_EVENT: scheduled(() => t("notification.are-interested-start")),
  PUSH_NOTI_EVENT_END_TO_OWNER: scheduled(() => t("notification.are-you-end")),
  ACTIVITY_FOLLOW_EVENT: answered(followed),
  ACTIVITY_MANY_FOLLOW_EVENT: answered(followed, ({ followerNumber }) => followerNumber),
  ACTIVITY_WILL_PARTICIPATE_EVENT: answered(joined),
  ACTIVITY_MANY_WILL_PARTICIPATE_EVENT: answered(joined, ({ willParticipateNumber }) => willParticipateNumber),
  USER_FOLLOW_ADD_EVENT: ({ actor }) => [marked(actor?.fullname), " ", t("notification.update-event-and-care-about")],
  DONATE_TARGET_URGENT: ({ donateTarget }) => [
    t("notification.target-sos"),
    " ",
    marked(donateTarget?.name),
    " ",
    t("notification.has-been-support-campaign"),
  ],
};
