import { dayNumber, formatServerDate } from "../../../core/formats/dates.ts";
import type { MessageDetail } from "../records.ts";

/** What stands above a message: its day and time, its time, or more room since somebody else wrote it. */
export type Mark = "date" | "time" | "sender" | undefined;

const QUARTER = 15 * 60_000;

function marksAmong(messages: readonly MessageDetail[]): Mark[] {
  let day: number | undefined;
  /** When the message was written that had its time above it last. */
  let told = -Infinity;
  let sender: string | undefined;
  return messages.map(({ createdTime, user }, index) => {
    const date = formatServerDate(createdTime);
    const [time, today] = [date.getTime(), dayNumber(date)];
    const [isNewDay, isLater] = [today !== day, Math.abs(time - told) >= QUARTER];
    const isOther = index > 0 && user?.id !== sender;
    [day, sender] = [today, user?.id];
    if (isLater) told = time;
    if (isNewDay) return "date";
    return isLater ? "time" : isOther ? "sender" : undefined;
  });
}

const known = new WeakMap<readonly MessageDetail[], Mark[]>();

/** The marks of all messages of a list, of which the oldest is the first. */
export function marksOf(messages: readonly MessageDetail[]): readonly Mark[] {
  const marks = known.get(messages) ?? marksAmong(messages);
  known.set(messages, marks);
  return marks;
}
