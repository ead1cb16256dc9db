import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";

interface Props {
  readonly icon: ReactNode;
  readonly title: string;
  readonly onSeeAll: () => void;
  /** How many fit side by side on a phone. */
  readonly inSight?: number;
  readonly children: readonly ReactNode[];
}

/** The best of a ranking side by side, to push along, with the way to all of it. */
export function RankingStrip({ icon, title, onSeeAll, inSight = 2, children }: Props): ReactNode {
  return (
    <section aria-label={title} className="pt-4 pb-6">
      <header className="flex min-h-10 items-center gap-1 px-4">
        <span className="text-18 text-primary">{icon}</span>
        <h2 className="text-display-large grow text-16 truncate">{title}</h2>
        <button type="button" className="text-title-small min-h-10 shrink-0 pl-3" onClick={onSeeAll}>
          {t("base.show-all")}
        </button>
      </header>
      <PushRow inSight={inSight} className="mt-1.5 gap-3.5 px-4">
        {children}
      </PushRow>
    </section>
  );
}
