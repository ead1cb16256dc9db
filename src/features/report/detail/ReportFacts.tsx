import type { ReactNode } from "react";
import IconEdit from "~icons/tabler/pencil";
import IconTarget from "~icons/tabler/target";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { useCampaignName } from "../../campaign/useCampaignName.ts";
import type { DistributionReportModel } from "../records.ts";
import type { reportEditing } from "./editReport.ts";

function EditButton({ label, onTap }: { label: string; onTap: () => void }): ReactNode {
  return (
    <button type="button" aria-label={`${t("base.edit")}: ${label}`} onClick={onTap} className="thumb shrink-0">
      <IconEdit className="size-5 text-primary" />
    </button>
  );
}

interface AmountProps {
  readonly label: string;
  readonly amount: number | null | undefined;
  readonly edit: ReactNode;
}

function Amount({ label, amount, edit }: AmountProps): ReactNode {
  return (
    <div className="flex flex-wrap items-center gap-x-4">
      <dt className="min-w-0 grow">{label}</dt>
      <dd className="ml-auto flex shrink-0 items-center gap-4 font-bold text-ink">
        {formatNumber(amount)} {t("base.vnd")}
        {edit}
      </dd>
    </div>
  );
}

interface Props {
  readonly report: DistributionReportModel;
  /** For its author alone. */
  readonly editing: ReturnType<typeof reportEditing> | undefined;
}

/** What a report is about, and how much of the money is spent. */
export function ReportFacts({ report, editing }: Props): ReactNode {
  const { name, description, donateTargetSimpleDto: campaign } = report;
  const campaignName = useCampaignName(report.donateTargetSimpleDto) ?? report.name;
  // A campaign has its own name, and what was collected for it is there to be spent.
  const ownFacts = campaign ? undefined : editing;
  const planLabel = t(campaign ? "distribution-report.donation-amount" : "donation.total-report-expected-spend");
  const beside = ownFacts && <span className="w-5 shrink-0" />;
  return (
    <div className="flex flex-col gap-4 px-4 pt-2 pb-4">
      <div className="flex items-start gap-3 text-16 text-ink">
        {campaign && <IconTarget className="mt-0.5 size-5 shrink-0 text-grey" />}
        <h2 className="min-w-0 grow font-semibold wrap-anywhere">
          {campaign ? (
            <>
              <span className="font-normal">{t("distribution-report.target")}</span>{" "}
              <b className="font-bold text-primary">{campaignName}</b>
            </>
          ) : (
            name
          )}
        </h2>
        {ownFacts && <EditButton label={t("distribution-report.report-name")} onTap={ownFacts.editName} />}
      </div>
      <dl className="flex flex-col gap-3 rounded-xl bg-fill p-4 text-14 text-grey">
        <Amount
          label={planLabel}
          amount={report.intendAmount}
          edit={ownFacts && <EditButton label={planLabel} onTap={ownFacts.editPlan} />}
        />
        <Amount label={t("distribution-report.paid-amount")} amount={report.totalAmountSpent} edit={beside} />
        <Amount label={t("distribution-report.remaining-amount")} amount={report.totalAmountRemaining} edit={beside} />
      </dl>
      <section className="rounded-xl bg-fill p-4 text-14 text-grey">
        <div className="flex items-center justify-between gap-4">
          <h3>{t("distribution-report.description")}</h3>
          {editing && <EditButton label={t("distribution-report.description")} onTap={editing.editDescription} />}
        </div>
        <p className="mt-2 wrap-anywhere whitespace-pre-line text-ink">{description}</p>
      </section>
    </div>
  );
}
