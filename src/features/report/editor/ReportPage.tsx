/*
 * Shows the report's side of a draft, in one of two shapes. With a campaign, its name and
 * collected sum are only displayed; without one, the user fills in a name and a planned amount.
 * What is typed goes through useField into draft.report, where ReportDraft checks it and sends it
 * on save, so nothing is kept here.
 */
import type { ReactNode } from "react";
import IconTarget from "~icons/tabler/target";
import { useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MoneyTextField } from "../../../widgets/fields/MoneyTextField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { MOST_DIGITS } from "../spending/amounts.ts";
import type { ReportDraft } from "./ReportDraft.ts";

interface Props {
  readonly draft: ReportDraft;
}

function CampaignPart({ name, collected }: { name: string; collected: string }): ReactNode {
  return (
    <>
      <p className="flex gap-2 text-14 wrap-anywhere text-ink">
        <IconTarget className="size-5 shrink-0 text-grey" />
        <span className="min-w-0">
          {t("user-page.target")} <b className="font-bold text-primary">{name}</b>
        </span>
      </p>
      <MoneyTextField value={collected} labelText={t("donation.total-donate")} enabled={false} />
    </>
  );
}

/**
 * These two fields are the ones ReportDraft checks for the account's money, hence showRequired. An
 * error found there comes back through useField.
 */
function AccountPart({ draft: { report } }: Props): ReactNode {
  return (
    <>
      <MTextFormField
        {...useField(report, "name")}
        labelText={t("donation.report-name")}
        hintText={t("base.max-255-char")}
        maxLength={255}
        maxLines={2}
        minLines={1}
        textCapitalization="sentences"
        textInputAction="next"
        showRequired
      />
      <MoneyTextField
        {...useField(report, "intendAmount")}
        labelText={t("donation.total-report-expected-spend")}
        hintText="0"
        maxLength={MOST_DIGITS}
        textInputAction="next"
        showRequired
      />
    </>
  );
}

/** What a new report is about, and how much there is to spend. */
export function ReportPage({ draft }: Props): ReactNode {
  const { campaign } = draft;
  // Read before the choice between the two parts, since a hook must run on every render, even
  // where a campaign makes the value unneeded.
  const { value: intendAmount } = useField(draft.report, "intendAmount");
  // Cuts off decimals, so 1500000.75 becomes "1500000". A missing campaign or amount gives "0".
  const collected = String(Math.trunc(campaign?.actualAmount ?? 0));
  return (
    <>
      {campaign ? <CampaignPart name={campaign.name} collected={collected} /> : <AccountPart draft={draft} />}
      <MoneyTextField value="0" labelText={t("donation.total-report-spend")} enabled={false} />
      <MoneyTextField
        value={campaign ? collected : intendAmount || "0"}
        labelText={t("donation.total-report-avaiable")}
        enabled={false}
      />
      <MTextFormField
        {...useField(draft.report, "description")}
        labelText={t("donation.description-note")}
        hintText={t("donation.hint-description-note")}
        maxLength={500}
        maxLines={10}
        minLines={2}
        textCapitalization="sentences"
      />
    </>
  );
}
