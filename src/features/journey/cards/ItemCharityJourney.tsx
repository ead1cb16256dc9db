import type { ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar";
import IconPlace from "~icons/tabler/map-pin";
import IconShare from "~icons/tabler/share-3";
import IconFollowers from "~icons/tabler/users";
import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import type { CharityJourneyModel } from "../records.ts";
import { IconWithText } from "./IconWithText.tsx";
import { StopPin } from "./StopPin.tsx";

interface Props {
  /** Its place in the journey, from 0 on. */
  readonly position: number;
  readonly journey: CharityJourneyModel;
  readonly onTap: () => void;
  /** Without it, the stop can't be shared. */
  readonly onShare?: (() => void) | undefined;
}

/** One stop in the list of a journey, tied to the next by a line. */
export function ItemCharityJourney({ position, journey, onTap, onShare }: Props): ReactNode {
  const { title, startDate, address } = journey;
  const followers = journey.nbFollowedJourney ?? 0;
  return (
    <div className="relative flex gap-2">
      <div className="flex w-6 shrink-0 flex-col items-center">
        <StopPin number={position + 1} className="size-6 text-tag" />
        <span className="mt-0.5 w-px grow bg-linear-to-b from-tag to-primary-light" />
      </div>
      <div className="flex min-w-0 grow items-start gap-2 border-b border-fill pb-2">
        <button type="button" onClick={onTap} className="min-w-0 grow space-y-2 text-left after:absolute after:inset-0">
          <span className="text-display-large block text-14">{title}</span>
          <span className="flex gap-6">
            {startDate && (
              <IconWithText icon={<IconCalendar />} text={formatStringDateToString(formatServerDate(startDate))} />
            )}
            <IconWithText
              icon={<IconFollowers />}
              text={formatNumber(followers)}
              name={`${t("charity-journey.number-of-people", followers)} ${t("charity-journey.joined-the-companion", followers)}`}
            />
          </span>
          {address && <IconWithText icon={<IconPlace />} text={address} />}
        </button>
        {onShare && (
          <button type="button" aria-label={t("base.share")} onClick={onShare} className="thumb mt-0.5 shrink-0">
            <IconShare className="size-4" />
          </button>
        )}
      </div>
    </div>
  );
}
