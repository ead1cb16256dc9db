import { QRCodeSVG } from "qrcode.react";
import type { ReactNode } from "react";
import napas from "../../../assets/images/napas.svg";
import logo from "../../../assets/images/quenara_round.svg";
import vietqr from "../../../assets/images/vietqr.svg";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { formatReadableDateWithHour } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import type { DonateResponse } from "../records.ts";

function Entry({ name, children }: { name: string; children: ReactNode }): ReactNode {
  return (
    <div className="min-w-0 flex-1">
      <dt className="text-12 text-grey">{name}</dt>
      <dd className="mt-0.5 text-14 font-medium wrap-anywhere text-ink select-text">{children}</dd>
    </div>
  );
}

/** What somebody scans, or copies into their bank's form. */
export function TransactionInfo({ donation }: { donation: DonateResponse }): ReactNode {
  const { createdTime, amount, payment, doneeUser } = donation;
  const { bankAccount, paymentAmount, vietQrCode } = payment;
  return (
    <>
      {vietQrCode && (
        <div className="relative mx-auto mb-3 w-fit">
          {/* What the logo hides, its highest level of correction makes up for. */}
          <QRCodeSVG value={vietQrCode} size={145} level="H" role="img" aria-label="VietQR" />
          <img src={logo} alt="" width={36} height={36} className="absolute inset-0 m-auto" />
        </div>
      )}
      <div className="mb-4 flex items-center justify-center gap-4">
        <img src={vietqr} alt="VietQR" width={69} height={28} />
        <img src={napas} alt="Napas" width={62} height={20} />
      </div>
      <dl className="flex flex-col gap-3">
        <div className="flex gap-4">
          <Entry name={t("base.date")}>{formatReadableDateWithHour(createdTime)}</Entry>
          <Entry name={t("base.status")}>
            <span className="text-warning">{t("my-donation.unpaid")}</span>
          </Entry>
        </div>
        <div className="flex items-center gap-4">
          <Entry name={t("base.to")}>
            <span className="block font-semibold">{bankAccount.accountName.toUpperCase()}</span>
            {t("donation.stk")} {bankAccount.accountNo} {t("donation.at")} {bankAccount.bankName}
          </Entry>
          {doneeUser.profilePhoto?.small && <CircleUserAvatar photo={doneeUser.profilePhoto} size={40} />}
        </div>
        <Entry name={t("base.money")}>
          <b className="text-18 font-bold">{formatNumber(paymentAmount ?? amount)}</b> {t("base.vnd")}
        </Entry>
      </dl>
    </>
  );
}
