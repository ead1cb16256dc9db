import type { ReactNode } from "react";
import { formatNumber } from "../../core/numbers.ts";
import { t } from "../../core/texts.ts";
import type { DistributionPaid } from "../report/records.ts";
import type { PartProps } from "./parts.ts";
import { SectionHeading } from "./SectionHeading.tsx";

interface Props extends PartProps {
  /** The newest few of the campaign's report. */
  readonly spendings: readonly DistributionPaid[];
}

/** What the money was spent on. */
export function PaymentDistributeReport({ spendings }: Props): ReactNode {
  if (spendings.length === 0) return null;
  return (
    <section className="mt-4">
      <SectionHeading title={t("distribution-report.donation-distribute-report")} />
      <ul>
        {spendings.map(({ id, content, amount }) => (
          <li key={id}>
            {content} {formatNumber(amount)} {t("base.vnd")}
          </li>
        ))}
      </ul>
    </section>
  );
}
