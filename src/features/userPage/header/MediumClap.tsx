import { useEffect, useRef, useState, type ReactNode } from "react";
import IconLike from "~icons/tabler/heart";
import IconLiked from "~icons/tabler/heart-filled";
import IconStar from "~icons/tabler/star-filled";
import { announce } from "../../../widgets/dialogs/messages.tsx";

const SPARKLES = [0, 1, 2, 3, 4];
/** The count stays so long after the last clap, and takes so long to go. */
const SHOWN = 1000;
const LEAVING = 400;

type ScoreWidgetStatus = "HIDDEN" | "BECOMING_VISIBLE" | "VISIBLE" | "BECOMING_INVISIBLE";

/** How the count comes, and goes. */
const SCORES: Record<ScoreWidgetStatus, string> = {
  HIDDEN: "hidden",
  BECOMING_VISIBLE: "animate-score-in",
  VISIBLE: "-translate-y-15",
  BECOMING_INVISIBLE: "animate-score-out",
};

interface Props {
  /** What is applauded, for screen readers. */
  readonly name: string;
  /** Told of each clap, with how many there were. */
  readonly onClap: (count: number) => void;
}

/** Applause: every tap counts, and shows how many there were. */
export function MediumClap({ name, onClap }: Props): ReactNode {
  const [count, setCount] = useState(0);
  const [turn, setTurn] = useState(0);
  const [status, setStatus] = useState<ScoreWidgetStatus>("HIDDEN");
  const Icon = count > 0 ? IconLiked : IconLike;

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const leave = () => {
    setStatus("BECOMING_INVISIBLE");
    timer.current = setTimeout(() => setStatus("HIDDEN"), LEAVING);
  };
  const clap = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(leave, SHOWN);
    if (status === "HIDDEN") setStatus("BECOMING_VISIBLE");
    if (status === "BECOMING_INVISIBLE") setStatus("VISIBLE");
    setTurn(Math.random() * 360);
    setCount(count + 1);
    announce(`+${count + 1}`);
    onClap(count + 1);
  };

  return (
    <span className="relative inline-block size-10">
      <span className={`pointer-events-none absolute inset-0 ${SCORES[status]}`}>
        {SPARKLES.map((index) => (
          <span
            key={`${count} ${index}`}
            className="absolute inset-3.5 text-[13px] text-primary"
            style={{ transform: `rotate(${turn + index * 72}deg)` }}
          >
            <IconStar className="animate-sparkle" />
          </span>
        ))}
        <span
          key={count}
          className="absolute inset-0 flex animate-clap items-center justify-center rounded-full bg-primary text-13 leading-[1.3] text-white"
        >
          +{count}
        </span>
      </span>
      <button
        type="button"
        aria-label={name}
        onClick={clap}
        className="absolute inset-0 flex items-center justify-center rounded-full bg-fill text-[24px] text-primary transition-transform active:scale-108"
      >
        <Icon />
      </button>
    </span>
  );
}
