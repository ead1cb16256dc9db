import type { ReactNode } from "react";
import napas from "../../../assets/images/brands/napas.svg";
import logo from "../../../assets/images/brands/quenara_round.svg";
import vietqr from "../../../assets/images/brands/vietqr.svg";
import { QrCode } from "../../../widgets/pictures/QrCode.tsx";
import type { DonateStatus } from "../enumerations.ts";
import type { DonateResponse } from "../records.ts";
import { DonationEntries } from "../ticket/DonationEntries.tsx";

interface Props {
  readonly donation: DonateResponse;
  readonly status: DonateStatus;
}

function CodeToScan({ value }: { value: string | null | undefined }): ReactNode {
  return (
    <>
      {value && (
        <div className="relative mx-auto mb-3 w-fit">
          <QrCode name="VietQR" value={value} className="w-36.25" />
          <img src={logo} alt="" width={36} height={36} className="absolute inset-0 m-auto" />
        </div>
      )}
      <div className="mb-4 flex items-center justify-center gap-4">
        <img src={vietqr} alt="VietQR" width={69} height={28} />
        <img src={napas} alt="Napas" width={62} height={20} />
      </div>
    </>
  );
}

/** What somebody scans, or copies into their bank's form, until it is paid. */
export function TransactionInfo({ donation, status }: Props): ReactNode {
  return (
    <>
      {status === "PENDING" && <CodeToScan value={donation.payment.vietQrCode} />}
      <DonationEntries donation={donation} time={donation.createdTime} status={status} />
    </>
  );
}
