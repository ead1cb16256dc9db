import { startTransition, useEffect, useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";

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
  // The first alone, then the others: a whole strip at once would stop a list that moves.
  const [hasBegun, setBegun] = useState(false);
  useEffect(() => {
    const showing = requestAnimationFrame(() => startTransition(() => setBegun(true)));
    return () => cancelAnimationFrame(showing);
  }, []);
  return (
    <section aria-label={title} className="pb-6">
      <div className="px-4">
        <SectionHeading icon={icon} title={title} link={t("base.show-all")} onTap={onSeeAll} />
      </div>
      <PushRow inSight={hasBegun ? inSight : 1} className="gap-3.5 px-4">
        {children}
      </PushRow>
    </section>
  );
}
