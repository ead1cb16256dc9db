import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import type { CharityJourneyList } from "../journey/records.ts";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "./SectionHeading.tsx";

interface Props extends PartProps {
  /** The first stops; draw `useRecord(journeys, stop)`, which gives nothing for one that was deleted. */
  readonly journeys: CharityJourneyList;
}

/** Where a campaign has taken its help. */
export function CharityJourneyPart({ journeys: { list, count } }: Props): ReactNode {
  if (list.length === 0) return null;
  return (
    <section className="mt-4">
      <SectionHeading title={t("charity-journey.charity-journey")} count={count} />
      <ul>
        {list.map(({ id, title }) => (
          <li key={id}>{title}</li>
        ))}
      </ul>
    </section>
  );
}
