import { useEffect, useId, useRef, useState, type KeyboardEvent, type ReactNode } from "react";
import IconDown from "~icons/tabler/chevron-down";
import IconLeft from "~icons/tabler/chevron-left";
import IconRight from "~icons/tabler/chevron-right";
import { dayNumber, formatDate, minuteOfDay, startOfDay } from "../../core/formats/dates.ts";
import { dateParts, dayText, weekdayText } from "../../core/formats/readableDates.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { DialogFrame } from "../dialogs/DialogFrame.tsx";
import { announce } from "../dialogs/messages.tsx";
import { useFingers } from "../gestures/useFingers.ts";
import { stepOf } from "../lists/stepOf.ts";
import { WalkedByKeys } from "../lists/WalkedByKeys.tsx";
import { TimeWheels } from "./TimeWheels.tsx";

// Days are counted as `dayNumber` does, months from the year 0 on. Neither knows a time zone.
const DAY = 86_400_000;
const MINUTE = 60_000;

function monthOf(day: number): number {
  const date = new Date(day * DAY);
  return date.getUTCFullYear() * 12 + date.getUTCMonth();
}

function firstDayOf(month: number): number {
  return Date.UTC(Math.floor(month / 12), month % 12) / DAY;
}

const nameOfDay = (day: number) => dayText(startOfDay(day));

/** tháng 10 năm 2024 */
function nameOfMonth(month: number): string {
  const [, name, year] = dateParts(startOfDay(firstDayOf(month)));
  return t("base.month-of-year", name, year);
}

/** T6 */
function shortWeekday(day: number): string {
  const words = weekdayText(startOfDay(day)).split(" ");
  return words.map((word) => word.charAt(0).toUpperCase()).join("");
}

const hold = (value: number, first: number, last: number): number => Math.max(first, Math.min(value, last));

export interface CalendarRange {
  readonly initialDate: Date;
  readonly firstDate: Date;
  readonly lastDate: Date;
  /** Asks for the time of day as well, after the day. */
  readonly hasTime: boolean;
}

/** Closes with the chosen time, or with the midnight of the chosen day. */
export default function CalendarDialog({ initialDate, firstDate, lastDate, hasTime }: CalendarRange): ReactNode {
  const route = useRoute<Date>();
  const first = dayNumber(firstDate);
  const last = dayNumber(lastDate);
  const [chosen, setChosen] = useState(hold(dayNumber(initialDate), first, last));
  const [month, setMonth] = useState(monthOf(chosen));
  const [choosesYear, setChoosesYear] = useState(false);
  const [choosesTime, setChoosesTime] = useState(false);
  const [minute, setMinute] = useState(minuteOfDay(initialDate));

  // A minute that has begun is over.
  const firstMinute = chosen === first ? minuteOfDay(new Date(firstDate.getTime() + MINUTE - 1)) : 0;
  const lastMinute = chosen === last ? minuteOfDay(lastDate) : 24 * 60 - 1;
  const heldMinute = hold(minute, firstMinute, lastMinute);
  const chosenId = useId();
  const chosenTime = new Date(startOfDay(chosen).getTime() + (hasTime ? heldMinute * MINUTE : 0));

  const turnTo = (to: number) => {
    const next = hold(to, monthOf(first), monthOf(last));
    setMonth(next);
    announce(nameOfMonth(next));
  };

  const chooseDay = (wanted: number) => {
    const day = hold(wanted, first, last);
    setChosen(day);
    setMonth(monthOf(day));
  };

  const chooseYear = (year: number) => {
    const inYear = year * 12 + (month % 12);
    const dayOfMonth = chosen - firstDayOf(monthOf(chosen));
    const day = hold(Math.min(firstDayOf(inYear) + dayOfMonth, firstDayOf(inYear + 1) - 1), first, last);
    setChosen(day);
    setMonth(monthOf(day));
    setChoosesYear(false);
  };

  return (
    // The second question is another dialog for the keyboard and for who listens: a button's place is another one's then.
    <DialogFrame
      key={choosesTime ? "time" : "day"}
      name={t(choosesTime ? "base.choose-time" : "base.date-picker-placeholder")}
      describedBy={chosenId}
    >
      <p id={chosenId} className="text-display-medium pb-2 text-start text-primary first-letter:uppercase">
        {nameOfDay(chosen)}
        {choosesTime && `, ${formatDate(chosenTime, "HH:mm")}`}
      </p>
      {choosesTime ? (
        <div className="h-78">
          <TimeWheels
            chosen={heldMinute}
            first={firstMinute}
            last={lastMinute}
            onTurn={(turn) => setMinute((held) => turn(hold(held, firstMinute, lastMinute)))}
          />
        </div>
      ) : (
        <>
          <div className="flex h-12 items-center">
            <button
              type="button"
              aria-expanded={choosesYear}
              onClick={() => setChoosesYear(!choosesYear)}
              className="mr-auto flex h-10 items-center gap-1 text-14 font-semibold text-ink"
            >
              <span className="inline-block first-letter:uppercase">{nameOfMonth(month)}</span>
              <IconDown className={`size-4 ${choosesYear ? "rotate-180" : ""}`} />
            </button>
            {!choosesYear && (
              <>
                <TurnButton
                  icon={<IconLeft />}
                  label={t("base.previous-month")}
                  onTap={month > monthOf(first) ? () => turnTo(month - 1) : undefined}
                />
                <TurnButton
                  icon={<IconRight />}
                  label={t("base.next-month")}
                  onTap={month < monthOf(last) ? () => turnTo(month + 1) : undefined}
                />
              </>
            )}
          </div>
          <div className="h-66">
            {choosesYear ? (
              <Years
                chosen={Math.floor(month / 12)}
                first={Math.floor(monthOf(first) / 12)}
                last={Math.floor(monthOf(last) / 12)}
                onChoose={chooseYear}
              />
            ) : (
              <Month month={month} chosen={chosen} first={first} last={last} onChoose={chooseDay} onTurn={turnTo} />
            )}
          </div>
        </>
      )}
      <div className="flex justify-end gap-2">
        {choosesTime ? (
          <TextButton text={t("base.go-back")} onPressed={() => setChoosesTime(false)} />
        ) : (
          <TextButton text={t("base.cancel")} onPressed={() => route.close()} />
        )}
        {hasTime && !choosesTime ? (
          <TextButton text={t("base.next")} onPressed={() => setChoosesTime(true)} />
        ) : (
          <TextButton text={t("OK")} onPressed={() => route.close(chosenTime)} />
        )}
      </div>
    </DialogFrame>
  );
}

interface Choice {
  readonly chosen: number;
  readonly first: number;
  readonly last: number;
  readonly onChoose: (value: number) => void;
}

/** The days of a month, always in the room of six weeks. A swipe turns the page, and so does an arrow key at its end. */
function Month({
  month,
  chosen,
  first,
  last,
  onChoose,
  onTurn,
}: Choice & { month: number; onTurn: (month: number) => void }): ReactNode {
  const grid = useRef<HTMLDivElement>(null);
  useFingers(grid, {
    besideScrolling: true, // else Chromium drops the tap that soon follows on a swipe
    begins: ({ moved }) => Math.abs(moved.x) > 50,
    end: ({ moved }) => onTurn(month - Math.sign(moved.x)),
  });
  const [today] = useState(() => dayNumber(new Date()));
  const walks = useRef(false);
  const walk = (event: KeyboardEvent) => {
    const step = stepOf(event.key, 7);
    if (step === undefined) return;
    event.preventDefault(); // it would scroll
    walks.current = true;
    onChoose(stop + step);
  };
  useEffect(() => {
    if (walks.current) grid.current!.querySelector<HTMLElement>("[aria-pressed=true]")?.focus();
    walks.current = false;
  });

  const start = firstDayOf(month);
  const days = Array.from({ length: firstDayOf(month + 1) - start }, (_, index) => start + index);
  /** The others are reached from it by the arrow keys. */
  const stop = monthOf(chosen) === month ? chosen : Math.max(start, first);
  const column = new Date(start * DAY).getUTCDay() || 7; // weeks begin on Monday
  return (
    <WalkedByKeys
      ref={grid}
      name={nameOfMonth(month)}
      onKeyDown={walk}
      className="grid grid-cols-7 justify-items-center"
    >
      {[4, 5, 6, 7, 8, 9, 10].map((monday) => (
        <span key={monday} aria-hidden className="flex h-6 items-center text-12 text-grey">
          {shortWeekday(monday)}
        </span>
      ))}
      {days.map((day, index) => (
        <button
          key={day}
          type="button"
          disabled={day < first || day > last}
          tabIndex={day === stop ? 0 : -1}
          aria-pressed={day === chosen}
          aria-label={nameOfDay(day)}
          onClick={() => onChoose(day)}
          style={index === 0 ? { gridColumnStart: column } : undefined}
          className={`size-10 rounded-full text-14 disabled:text-hint ${day === chosen ? "bg-primary text-white" : day === today ? "text-primary ring-1 ring-primary ring-inset" : "text-ink"}`}
        >
          {index + 1}
        </button>
      ))}
    </WalkedByKeys>
  );
}

const bringToSight = (year: HTMLElement | null) => year?.scrollIntoView({ block: "center" });

function Years({ chosen, first, last, onChoose }: Choice): ReactNode {
  const years = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  const [stop, setStop] = useState(chosen);
  const walk = (event: KeyboardEvent<HTMLElement>) => {
    const step = stepOf(event.key, 4);
    if (step === undefined) return;
    event.preventDefault(); // it would scroll
    event.currentTarget.querySelectorAll("button")[stop - first + step]?.focus();
  };
  return (
    <WalkedByKeys
      name={t("base.choose-year")}
      onKeyDown={walk}
      className="grid h-full auto-rows-min grid-cols-4 gap-y-1 overflow-y-auto"
    >
      {years.map((year) => (
        <button
          key={year}
          type="button"
          tabIndex={year === stop ? 0 : -1}
          onFocus={() => setStop(year)}
          aria-pressed={year === chosen}
          ref={year === chosen ? bringToSight : undefined}
          onClick={() => onChoose(year)}
          className={`h-10 rounded-full text-14 ${year === chosen ? "bg-primary text-white" : "text-ink"}`}
        >
          {year}
        </button>
      ))}
    </WalkedByKeys>
  );
}

function TurnButton({
  icon,
  label,
  onTap,
}: {
  icon: ReactNode;
  label: string;
  onTap: (() => void) | undefined;
}): ReactNode {
  return (
    <button
      type="button"
      aria-label={label}
      aria-disabled={!onTap} // it keeps the focus at the last month
      onClick={onTap}
      className="flex size-10 items-center justify-center text-[20px] text-ink aria-disabled:text-hint"
    >
      {icon}
    </button>
  );
}

function TextButton({ text, onPressed }: { text: string; onPressed: () => void }): ReactNode {
  return (
    <button type="button" onClick={onPressed} className="text-title-small h-10 min-w-16 px-3">
      {text}
    </button>
  );
}
