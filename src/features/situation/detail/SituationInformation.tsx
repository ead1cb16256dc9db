import type { ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar-event";
import IconPhone from "~icons/tabler/phone";
import { formatServerDate, formatStringDateToString } from "../../../core/formats/dates.ts";
import { hidePhone } from "../../../core/formats/phoneNumber.ts";
import { t } from "../../../core/texts.ts";
import { Name } from "../../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import type { Situation } from "../records.ts";

function Row({ label, children }: { label: string; children: ReactNode }): ReactNode {
  return (
    <div className="mt-2">
      <dt className="inline font-semibold">{label}: </dt>
      <dd className="inline wrap-anywhere">{children}</dd>
    </div>
  );
}

/** Who is in need, what happened, and who tells of it. */
export function SituationInformation({ situation }: { situation: Situation }): ReactNode {
  const { guarderName, guarderTelephone, createdDate, humanityName, telephone, address, description } = situation;
  return (
    <section className="px-4 pb-6 text-14 text-ink">
      <SectionHeading title={t("situation.information-situation")} />
      {guarderName && (
        <p className="mb-2 flex gap-1">
          <span className="shrink-0">{t("situation.created-by")}</span>
          <Name verified className="font-semibold">
            {guarderName}
          </Name>
        </p>
      )}
      <p className="flex flex-wrap gap-x-4 gap-y-1 text-13 text-grey">
        {createdDate && (
          <span className="flex items-center gap-1">
            <IconCalendar className="size-4" />
            {formatStringDateToString(formatServerDate(createdDate))}
          </span>
        )}
        {guarderTelephone && (
          <span className="flex items-center gap-1">
            <IconPhone className="size-4" />
            {guarderTelephone}
          </span>
        )}
      </p>
      <dl>
        {humanityName && (
          <Row label={t("situation.recipient")}>
            <Name lines={2}>{humanityName}</Name>
          </Row>
        )}
        {telephone && <Row label={t("situation.phone")}>{hidePhone(telephone)}</Row>}
        <Row label={t("situation.address")}>{address}</Row>
      </dl>
      <h3 className="mt-4 font-semibold">{t("situation.description-situation")}:</h3>
      <p className="text-body mt-1 text-14 wrap-anywhere whitespace-pre-line">{description}</p>
    </section>
  );
}
