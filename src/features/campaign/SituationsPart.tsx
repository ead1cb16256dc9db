import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "./SectionHeading.tsx";

/** The places in need that a campaign helps. */
export function SituationsPart({ campaign }: PartProps): ReactNode {
  const situations = campaign.circumstances ?? [];
  if (situations.length === 0) return null;
  return (
    <section className="mt-4">
      <SectionHeading title={t("situation.donate-target-situation")} count={situations.length} />
      <ul>
        {situations.map(({ id, humanityName }) => (
          <li key={id}>{humanityName}</li>
        ))}
      </ul>
    </section>
  );
}
