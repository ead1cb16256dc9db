import type { ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar-check";
import IconClock from "~icons/tabler/clock-filled";
import IconCampaign from "~icons/tabler/heart-handshake";
import IconPlace from "~icons/tabler/map-pin-filled";
import { formatAddress } from "../../../core/formats/addresses.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { getTimeString } from "../../../core/formats/readableDates.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { InlineLink } from "../../../widgets/buttons/InlineLink.tsx";
import { AvatarStack } from "../../../widgets/pictures/AvatarStack.tsx";
import { useStillThere } from "../../campaign/campaigns.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import type { EventModel } from "../records.ts";
import { openListResponseEvent } from "../routes.ts";

const MOST_FOLLOWERS = 6;

function Item({ icon, children }: { readonly icon: ReactNode; readonly children: ReactNode }): ReactNode {
  return (
    <div className="flex gap-3 *:first:mt-0.5 *:first:size-4 *:first:shrink-0 *:first:text-grey">
      {icon}
      <div className="min-w-0 grow wrap-anywhere">{children}</div>
    </div>
  );
}

/** When an event ends, what it belongs to, where it is and who comes. */
export function EventInfo({ event }: { readonly event: EventModel }): ReactNode {
  const { id, endTime, address, follows } = event;
  const [followsTotal, nbParticipate] = [event.followsTotal ?? 0, event.nbParticipate ?? 0];
  const donateTarget = useStillThere(event.donateTarget);
  return (
    <div className="text-body mt-4 space-y-3 rounded-xl bg-fill p-4 text-14">
      {endTime && (
        <Item icon={<IconClock />}>
          {t("event.end")}: {getTimeString(formatServerDate(endTime))}
        </Item>
      )}
      {donateTarget && (
        <Item icon={<IconCampaign />}>
          {t("event.event-attach-with")}{" "}
          <InlineLink
            href={donateTarget.permalink ?? settings.web_url}
            onTap={() => void openDonateTargetDetail({ donateTargetId: donateTarget.id })}
            className="font-semibold"
          >
            {donateTarget.name}
          </InlineLink>
        </Item>
      )}
      <Item icon={<IconPlace />}>{formatAddress(address) || t("event.no-event-location")}</Item>
      <Item icon={<IconCalendar />}>
        <p>
          <b className="font-semibold">{t("event.number-of-people", followsTotal)}</b> {t("event.follow")} .{" "}
          <b className="font-semibold">{t("event.number-of-people", nbParticipate)}</b> {t("event.will-participate")}
        </p>
        {followsTotal + nbParticipate > 0 && (
          <button
            type="button"
            aria-label={t("event.list-response-event")}
            onClick={() => void openListResponseEvent({ eventId: id })}
            className="mt-1 flex min-h-10 items-center"
          >
            {followsTotal > 0 ? (
              <AvatarStack
                photos={(follows ?? []).map(({ user }) => user.profilePhoto)}
                total={followsTotal}
                most={MOST_FOLLOWERS}
                isSpread
              />
            ) : (
              // Whoever only takes part has no picture here, but the organiser wants to know who comes.
              <span className="font-semibold text-primary">{t("event.list-response-event")}</span>
            )}
          </button>
        )}
      </Item>
    </div>
  );
}
