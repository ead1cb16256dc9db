import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import type { CompanionList } from "../companion/records.ts";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "./SectionHeading.tsx";

interface Props extends PartProps {
  readonly companions: CompanionList;
}

/** Who collects for a campaign, the most successful first. */
export function FundraiserCompanionWidget({ companions: { list, count } }: Props): ReactNode {
  if (list.length === 0) return null;
  return (
    <section className="mt-4">
      <SectionHeading title={t("companion.fundraiser-companion")} count={count} />
      <ul>
        {list.map(({ id, user }) => (
          <li key={id}>{user?.fullname}</li>
        ))}
      </ul>
    </section>
  );
}
