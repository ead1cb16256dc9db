import type { ReactNode } from "react";
import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { webAddress } from "../../../core/formats/webAddress.ts";
import { t } from "../../../core/texts.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import { kindOf, type DistributionPaid } from "../records.ts";
import { typeExpenditureText } from "./kinds.ts";
import { SpendingPhotos } from "./SpendingPhotos.tsx";
import { SpendingSituations } from "./SpendingSituations.tsx";

interface RowProps {
  readonly label: string;
  readonly value: string | null | undefined;
  readonly unit?: string;
}

const BOX = "mt-2 flex min-h-12 w-full gap-3 rounded-lg bg-fill px-4 py-3 text-left text-14 wrap-anywhere";

function Row({ label, value, unit }: RowProps): ReactNode {
  return (
    <div>
      <dt className="text-headline-medium">{label}</dt>
      <dd className={`${BOX} text-ink`}>
        <span className="min-w-0 grow whitespace-pre-line">{value}</span>
        {unit && <span className="shrink-0 text-grey">{unit}</span>}
      </dd>
    </div>
  );
}

function LinkRow({ link }: { link: string }): ReactNode {
  const label = t("donation.link-spending");
  const address = webAddress(link)?.href;
  if (!address) return <Row label={label} value={link} />;
  return (
    <div>
      <dt className="text-headline-medium">{label}</dt>
      <dd>
        <button type="button" onClick={() => void openOutside(address)} className={`${BOX} text-link-light underline`}>
          {link}
        </button>
      </dd>
    </div>
  );
}

/** All that somebody has told of a spending, to read. */
export function SpendingDetails({ spending }: { readonly spending: DistributionPaid }): ReactNode {
  const { businessDate, name, quantity, unit, amount, content, link, address, note, circumstances, medias } = spending;
  const type = kindOf(spending);
  const isGoods = type === "BY_ARTIFACTS";
  const amountRow = (
    <Row label={t("donation.total-report-donate")} value={formatNumber(Math.trunc(amount ?? 0))} unit={t("base.vnd")} />
  );
  const contentRow = <Row label={t("donation.description-spending")} value={content} />;
  return (
    <>
      <dl className="flex flex-col gap-4">
        <Row label={t("donation.type-spending")} value={t(typeExpenditureText[type])} />
        <Row
          label={t("donation.date-spending")}
          value={businessDate && formatStringDateToString(formatServerDate(businessDate))}
        />
        {isGoods && (
          <>
            <Row label={t("donation.name-artifacts")} value={name} />
            <Row label={t("donation.quantity")} value={String(Math.trunc(quantity ?? 0))} />
            <Row label={t("donation.unit")} value={unit} />
          </>
        )}
        {isGoods ? amountRow : contentRow}
        {isGoods ? contentRow : amountRow}
        {isGoods && link?.trim() && <LinkRow link={link.trim()} />}
        {type === "BY_DISTRIBUTE_TO_LOCATION" && <Row label={t("donation.support-address")} value={address} />}
        {type === "BY_PAID_FOR_ACTIVITY" && note?.trim() && <Row label={t("donation.note")} value={note} />}
      </dl>
      {type !== "BY_PAID_FOR_ACTIVITY" && <SpendingSituations situations={circumstances ?? []} />}
      <SpendingPhotos medias={medias ?? []} />
    </>
  );
}
