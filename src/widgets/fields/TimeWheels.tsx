import { useEffectEvent, useLayoutEffect, useRef, type KeyboardEvent, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { scrolledBy } from "../lists/scrolledBy.ts";
import { WalkedByKeys } from "../lists/WalkedByKeys.tsx";

interface Props {
  /** In minutes since midnight, like its limits. */
  readonly chosen: number;
  readonly first: number;
  readonly last: number;
  /** Both wheels can turn at once, and each changes only its own part. */
  readonly onTurn: (turn: (minute: number) => number) => void;
}

/** A time of day: hours and minutes to scroll through, of which only the possible ones are there. */
export function TimeWheels({ chosen, first, last, onTurn }: Props): ReactNode {
  const hour = Math.floor(chosen / 60);
  const start = hour * 60;
  const firstMinute = Math.max(0, first - start);
  const lastMinute = Math.min(59, last - start);
  return (
    <div className="relative flex h-full items-center justify-center gap-4">
      <div aria-hidden className="absolute inset-x-0 h-11 rounded-lg bg-fill" />
      <Wheel
        name={t("base.hour", 1)}
        chosen={hour}
        first={Math.floor(first / 60)}
        last={Math.floor(last / 60)}
        onChoose={(to) => onTurn((minute) => to * 60 + (minute % 60))}
      />
      <span className="relative text-[20px] font-semibold text-ink">:</span>
      <Wheel
        key={`${firstMinute}-${lastMinute}`}
        name={t("base.minute", 1)}
        chosen={chosen - start}
        first={firstMinute}
        last={lastMinute}
        onChoose={(to) => onTurn((minute) => minute - (minute % 60) + to)}
      />
    </div>
  );
}

/** How high a row is, in pixels. */
const ROW = 44;

interface WheelProps {
  readonly name: string;
  readonly chosen: number;
  readonly first: number;
  readonly last: number;
  readonly onChoose: (value: number) => void;
}

/** Numbers that scroll; the one in the middle is chosen. */
function Wheel({ name, chosen, first, last, onChoose }: WheelProps): ReactNode {
  const wheel = useRef<HTMLDivElement>(null);
  const turnTo = (value: number, behavior: ScrollBehavior) => {
    wheel.current!.scrollTo({ top: (value - first) * ROW, behavior });
  };

  const show = useEffectEvent(() => turnTo(chosen, "instant"));
  useLayoutEffect(() => show(), []);

  const choose = (value: number, isByKey: boolean) => {
    if (isByKey) onChoose(value); // who hears it needn't wait until the wheel has turned
    turnTo(value, isByKey ? "instant" : "smooth");
  };

  const follow = () => onChoose(first + Math.round(scrolledBy(wheel.current!) / ROW));

  const walk = (event: KeyboardEvent) => {
    const { previousElementSibling: before, nextElementSibling: after } = event.target as HTMLElement;
    const next = event.key === "ArrowUp" ? before : event.key === "ArrowDown" ? after : null;
    if (!(next instanceof HTMLButtonElement)) return;
    event.preventDefault();
    next.focus({ preventScroll: true });
    next.click();
  };

  return (
    <WalkedByKeys
      ref={wheel}
      name={name}
      data-taps="each"
      onScroll={follow}
      onKeyDown={walk}
      className="relative h-55 w-16 snap-y snap-mandatory no-scrollbar overflow-y-auto overscroll-contain py-22"
    >
      {Array.from({ length: last - first + 1 }, (_, index) => first + index).map((value) => (
        <button
          key={value}
          type="button"
          aria-pressed={value === chosen}
          tabIndex={value === chosen ? 0 : -1}
          onClick={({ detail }) => choose(value, detail === 0)}
          className={`block h-11 w-full snap-center text-[20px] ${value === chosen ? "font-semibold text-ink" : "text-grey-light"}`}
        >
          {String(value).padStart(2, "0")}
        </button>
      ))}
    </WalkedByKeys>
  );
}
