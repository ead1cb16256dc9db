import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";

interface Props {
  readonly icon: ReactNode;
  readonly title: string;
  readonly onSeeAll: () => void;
  readonly children: readonly ReactNode[];
}

/** More than fit side by side. The others are drawn once somebody pushes the strip along. */
const AT_FIRST = 3;

/** The best of a ranking side by side, to push along, with the way to all of it. */
export function RankingStrip({ icon, title, onSeeAll, children }: Props): ReactNode {
  const [isMoved, setMoved] = useState(false);
  return (
    <section aria-label={title} className="pt-4 pb-6">
      <header className="flex min-h-10 items-center gap-1 px-4">
        <span className="text-18 text-primary">{icon}</span>
        <h2 className="text-display-large grow text-16 truncate">{title}</h2>
        <button type="button" className="text-title-small min-h-10 shrink-0 pl-3" onClick={onSeeAll}>
          {t("base.show-all")}
        </button>
      </header>
      <div
        onScroll={() => setMoved(true)}
        className="mt-1.5 flex gap-3.5 overflow-x-auto overscroll-x-contain px-4 [scrollbar-width:none]"
      >
        {isMoved ? children : children.slice(0, AT_FIRST)}
      </div>
    </section>
  );
}
