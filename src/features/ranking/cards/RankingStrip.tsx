import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";

interface Props {
  readonly icon: ReactNode;
  readonly title: string;
  readonly onSeeAll: () => void;
  readonly children: ReactNode;
}

/** The best of a ranking side by side, to push along, with the way to all of it. */
export function RankingStrip({ icon, title, onSeeAll, children }: Props): ReactNode {
  return (
    <section aria-label={title} className="pt-4 pb-6">
      <header className="flex min-h-10 items-center gap-1 px-4">
        <span className="text-18 text-primary">{icon}</span>
        <h2 className="text-title-medium grow truncate">{title}</h2>
        <button type="button" className="text-title-small min-h-10 shrink-0 pl-3" onClick={onSeeAll}>
          {t("base.show-all")}
        </button>
      </header>
      <div className="mt-1.5 flex gap-3.5 overflow-x-auto overscroll-x-contain px-4 [scrollbar-width:none]">
        {children}
      </div>
    </section>
  );
}
