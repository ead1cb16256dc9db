import type { ReactNode } from "react";
import IconBellPlus from "~icons/tabler/bell-plus";
import IconCalendarCheck from "~icons/tabler/calendar-check";
import IconCircleX from "~icons/tabler/circle-x";
import { formatDateTimeToServerDate } from "../../core/formats/dates.ts";
import { logError } from "../../core/log.ts";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import { lastWish } from "../../core/state/lastWish.ts";
import { t } from "../../core/texts.ts";
import { accepted } from "../../widgets/dialogs/attempt.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { Sheet } from "../../widgets/sheets/Sheet.tsx";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { readObject } from "../things/loadedObject.ts";
import type { EventResType } from "./enumerations.ts";
import { EventClient } from "./EventClient.ts";
import { events } from "./events.ts";
import type { EventModel, UserFollowEventModel } from "./records.ts";
import { whenRefused } from "./whenRefused.ts";

/** Lets somebody who has answered choose another answer. The sheet's result is the choice. */
function BottomSheetUnfollow({ type }: { type: EventResType }): ReactNode {
  const route = useRoute<EventResType>();
  const choices = [
    { value: "FOLLOW", label: t("event.follow-upcase"), icon: <IconBellPlus /> },
    { value: "WILL_PARTICIPATE", label: t("event.will-participate-upcase"), icon: <IconCalendarCheck /> },
    { value: "NOT_PARTICIPATE", label: t("event.dont-will-participate-upcase"), icon: <IconCircleX /> },
  ] as const;
  return (
    <Sheet name={t("event.answer")} hasHandle className="p-4">
      {choices.map(({ value, label, icon }) => (
        <button
          key={value}
          type="button"
          aria-pressed={value === type}
          onClick={() => route.close(value)}
          className={`text-body flex min-h-14 shrink-0 items-center gap-3 text-left text-14 *:first:size-5 active:bg-fill ${value === type ? "text-tag" : "text-grey"}`}
        >
          {icon}
          {label}
        </button>
      ))}
    </Sheet>
  );
}

function ownFollow(eventId: string): UserFollowEventModel[] {
  const me = userLogged();
  return me
    ? [
        {
          id: "",
          createdTime: formatDateTimeToServerDate(new Date()),
          userId: me.id,
          eventId,
          user: { ...me, incognito: false },
        },
      ]
    : [];
}

const ANSWERS = ["FOLLOW", "WILL_PARTICIPATE"] as const;

/** What an answer makes of an event: who follows it and who takes part are counted apart. */
function answered(event: EventModel, eventId: string, answer: EventResType): Partial<EventModel> {
  const before = event.status;
  const status = answer === "NOT_PARTICIPATE" ? null : answer;
  const counted = (count: number | null | undefined, as: EventResType) =>
    Math.max(0, (count ?? 0) + Number(status === as) - Number(before === as));
  const others = (event.follows ?? []).filter(({ userId }) => userId !== userLogged()?.id);
  return {
    status,
    followed: status === "FOLLOW" || (status !== null && event.followed),
    follows: status === "FOLLOW" ? [...ownFollow(eventId), ...others] : others,
    followsTotal: counted(event.followsTotal, "FOLLOW"),
    nbParticipate: counted(event.nbParticipate, "WILL_PARTICIPATE"),
  };
}

const answerTo = ({ status }: EventModel): EventResType =>
  ANSWERS.find((answer) => answer === status) ?? "NOT_PARTICIPATE";

/** Whoever only taps "follow" keeps what they have answered on another phone. */
type Wish = EventResType | "ANY_ANSWER";

const wishToAnswer = lastWish<Wish>({
  show: (id, wish) =>
    events.change(id, (event) => {
      const before = answerTo(event);
      const any = before === "NOT_PARTICIPATE" ? "FOLLOW" : before;
      return answered(event, id, wish === "ANY_ANSWER" ? any : wish);
    }),
  send: async (id, wish) => {
    if (wish === "NOT_PARTICIPATE") return EventClient.unfollow(id);
    if (wish !== "ANY_ANSWER") return EventClient.follow(id, wish);
    const newest = await EventClient.eventDetail(id);
    return answerTo(newest) === "NOT_PARTICIPATE" ? EventClient.follow(id) : events.keepChanged(newest);
  },
  read: async (id, wish) => {
    const answer = answerTo(await EventClient.eventDetail(id));
    return wish === "ANY_ANSWER" && answer !== "NOT_PARTICIPATE" ? wish : answer;
  },
});

/** Answers an event for the signed-in user. It shows at once, and goes back when the server refuses. */
export async function answerEvent(event: EventModel, answer: Wish): Promise<void> {
  const { id } = event;
  events.keepUnknown([event]);
  const before = answerTo(events.get(id) ?? event);
  const refusals = {
    ...whenRefused(event),
    "event-ended": () => {
      showErrorMessage(t("event.has-ended"));
      // Whatever shows it learns so as well, and offers no answer any more.
      readObject("event", id).catch((failure: unknown) => logError("An ended event", failure));
    },
  };
  await accepted(wishToAnswer(id, answer, before), refusals);
}

/** The follow button of an event: follows it at once, or lets who has answered choose another answer. */
export async function clickFollowEvent(event: EventModel): Promise<void> {
  if (checkRequireLogin()) return;
  const current = ANSWERS.find((answer) => answer === event.status);
  if (!current) return answerEvent(event, "ANY_ANSWER");
  const sheet = navigator.open<EventResType>(<BottomSheetUnfollow type={current} />, { kind: "sheet" });
  const chosen = await sheet.result;
  if (chosen && chosen !== current) await answerEvent(event, chosen);
}
