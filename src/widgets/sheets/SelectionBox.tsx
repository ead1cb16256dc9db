import type { ReactNode } from "react";
import IconChevronDown from "~icons/tabler/chevron-down";
import IconClear from "~icons/tabler/x";
import { t } from "../../core/texts.ts";

interface SelectionBoxProps {
  readonly text: string;
  /** Something is chosen in it. */
  readonly isActive?: boolean;
  readonly onTap: () => void;
  /** Takes the choice back without opening anything. */
  readonly onClear?: () => void;
}

/** One of the boxes above a search's results, which opens what narrows or sorts them. */
export function SelectionBox({ text, isActive = false, onTap, onClear }: SelectionBoxProps): ReactNode {
  const canClear = isActive && onClear;
  return (
    <div className="relative shrink-0">
      <button
        type="button"
        aria-haspopup="dialog"
        onClick={onTap}
        className={`text-body flex min-h-10 items-center gap-4 rounded-lg px-3 whitespace-nowrap ${isActive ? "bg-peach" : "bg-fill"}`}
      >
        {text}
        <IconChevronDown className={`size-5 ${canClear ? "invisible" : isActive ? "text-primary" : ""}`} />
      </button>
      {canClear && (
        <span className="absolute inset-y-0 right-3 flex items-center">
          <button
            type="button"
            aria-label={`${t("base.clear")}: ${text}`}
            onClick={onClear}
            className="thumb rounded-full bg-primary p-0.75 text-white"
          >
            <IconClear className="size-3.5" />
          </button>
        </span>
      )}
    </div>
  );
}
