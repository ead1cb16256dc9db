import type { ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import type { DonateTargetStatus } from "../enumerations.ts";
import { getDaysLeft } from "../progress.ts";
import { EdgeTag } from "./StatusTag.tsx";

const HOUR = 3600;
const DAY = 24 * HOUR;

/**
 * The states of a campaign's time, and the colours of each wherever it shows. They are the theme's, whose red is `required`.
 * Words on a flag are white.
 */
const COLORS = {
  running: { text: "", label: "bg-fill text-ink", flag: "bg-tag", stateFlag: "bg-tag" },
  ended: { text: "", label: "bg-fill text-ink", flag: "bg-tag", stateFlag: "bg-success-end" },
  paused: { text: "", label: "bg-fill text-ink", flag: "bg-tag", stateFlag: "bg-required" },
} as const;

interface Time {
  readonly state: keyof typeof COLORS;
  readonly text: string;
}

interface Timed {
  readonly status?: string | null | undefined;
  readonly endTime?: string | null | undefined;
}

interface Options {
  /** What stops the clock. All other campaigns run until their end, whatever their status. */
  readonly stoppedBy?: readonly DonateTargetStatus[];
  /** Whole days alone, also in the last one. */
  readonly inDays?: boolean;
  /** Says so when there is no end. Otherwise nothing shows then. */
  readonly orNoLimit?: boolean;
  /** What stands above it says already that this is left. */
  readonly hasHeading?: boolean;
}

/** Minutes and hours are rounded up, days down. */
function countdown(seconds: number, hasHeading: boolean): string {
  if (seconds >= DAY) {
    const days = Math.floor(seconds / DAY);
    return `${days} ${t("base.day", days)}`;
  }
  const hours = Math.ceil(seconds / HOUR);
  const minutes = Math.ceil(seconds / 60);
  const time = seconds < HOUR ? `${minutes} ${t("base.minute", minutes)}` : `${hours} ${t("base.hour", hours)}`;
  return hasHeading ? time : t("base.remain", time);
}

/** What is left of a campaign's time, or why none counts. */
export function getTimeLeft(campaign: Timed, options: Options = {}): Time | undefined {
  const { stoppedBy = ["PAUSE", "COMPLETED"], inDays = false, orNoLimit = false, hasHeading = false } = options;
  const stopped = stoppedBy.find((status) => status === campaign.status);
  if (stopped === "PAUSE") return { state: "paused", text: t("base.pause") };
  if (stopped) return { state: "ended", text: t("base.no-time-left") };
  if (!campaign.endTime) return orNoLimit ? { state: "running", text: t("base.no-time-limit") } : undefined;

  const seconds = Math.trunc((formatServerDate(campaign.endTime).getTime() - Date.now()) / 1000);
  const state = seconds > 0 ? "running" : "ended";
  if (!inDays) return { state, text: seconds > 0 ? countdown(seconds, hasHeading) : t("base.no-time-left") };
  const days = getDaysLeft(campaign) ?? 0;
  return { state, text: days < 0 ? t("base.expired") : t("donate-details.time-left-detail", days) };
}

interface Props extends Options {
  readonly campaign: Timed;
  /** Words in a text, a label or a flag over the campaign's picture, or a flag whose colour tells the state. */
  readonly look: "text" | "label" | "flag" | "stateFlag";
}

/** What is left of a campaign's time, the same on all its cards and pages. */
export function TimeLeft({ campaign, look, ...options }: Props): ReactNode {
  const time = getTimeLeft(campaign, options);
  if (!time) return null;
  const color = COLORS[time.state][look];
  if (look === "text") return <span className={color}>{time.text}</span>;
  if (look === "label")
    return (
      <span className={`absolute top-4 left-4 rounded-full px-2 py-1 text-12 leading-4 ${color}`}>{time.text}</span>
    );
  return (
    <span className="absolute top-5 left-0 flex">
      <EdgeTag text={time.text} color={color} />
    </span>
  );
}
