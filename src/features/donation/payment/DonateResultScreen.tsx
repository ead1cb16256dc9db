import { QRCodeCanvas } from "qrcode.react";
import { useDeferredValue, useEffect, useRef, type ReactNode } from "react";
import IconDownload from "~icons/tabler/download";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { configViewModelProvider } from "../../../core/records/ConfigViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { announce } from "../../../widgets/dialogs/messages.tsx";
import { BrandGround } from "../../../widgets/pictures/BrandGround.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { openListBank } from "../../statement/routes.ts";
import type { DonateResponse } from "../records.ts";
import { TearLine } from "../ticket/TearLine.tsx";
import { openOwnBank } from "./openOwnBank.tsx";
import { payDonation } from "./payDonation.ts";
import { saveQr } from "./saveQr.ts";
import { TransactionInfo } from "./TransactionInfo.tsx";
import { TransferHint } from "./TransferHint.tsx";
import { usePaid } from "./usePaid.ts";

/** So many pixels make the code sharp on a saved picture. */
const SAVED_CODE = 978;

/** How to pay a donation: by its QR code, by hand, or in a bank's app. */
export default function DonateResultScreen({ donation }: { donation: DonateResponse }): ReactNode {
  const route = useRoute<true>();
  const paid = usePaid(donation);
  const isPaid = paid !== undefined;
  const code = useRef<HTMLCanvasElement>(null);
  const { vietQrCode, paymentDescription } = donation.payment;
  // A moment after the page: making a code keeps a slow phone from answering, and this is the second one.
  const hasSavedCode = useDeferredValue(true, false);
  // Only the cross closes it: who has announced a donation shouldn't lose the way to pay it by a careless movement.
  useMayLeave(() => false);
  useGoesOnAfterLogin(() => () => payDonation(donation));
  // Whether the bank's app can be opened may have changed since the start.
  useEffect(() => void configViewModelProvider.read().fetchConfig(), []);
  // Whoever has paid in their bank's app comes back to the list of banks, which would have them pay once more.
  useEffect(() => {
    if (isPaid && navigator.topPage?.name === openListBank.routeName) navigator.topPage.close();
  }, [isPaid]);
  const arrived = paid && formatNumber(paid.payment.paymentAmount ?? paid.amount);
  useEffect(() => {
    if (arrived !== undefined) announce(t("donation.arrived", arrived));
  }, [arrived]);

  return (
    <div className="relative isolate flex min-h-0 grow flex-col bg-primary pb-safe">
      <BrandGround />
      <MAppBar
        name={t("donation.donate-info")}
        backgroundColor="bg-transparent"
        color="text-white"
        backButton={<CloseButton onTap={() => route.close(true)} />}
        actions={
          vietQrCode &&
          !isPaid && (
            <button
              type="button"
              disabled={!hasSavedCode}
              onClick={() => void saveQr(code.current!, donation)}
              className="flex min-h-10 items-center gap-2 px-4 text-14 font-semibold text-white"
            >
              <IconDownload className="size-5" />
              {t("donation.save-qr")}
            </button>
          )
        }
      />
      <div className="min-h-0 grow overflow-y-auto px-4">
        <section className="mt-2">
          <div className={`bg-white px-4 pt-5 ${isPaid ? "rounded-2xl pb-5" : "rounded-t-2xl pb-2"}`}>
            <TransactionInfo donation={paid ?? donation} status={isPaid ? "COMPLETED" : "PENDING"} />
          </div>
          {!isPaid && (
            <>
              <TearLine />
              <div className="rounded-b-2xl bg-white px-4 pt-2 pb-5">
                <TransferHint description={paymentDescription ?? ""} />
              </div>
            </>
          )}
        </section>
      </div>
      {!isPaid && (
        <footer className="shrink-0 px-4 py-3">
          <PrimaryButton
            text={t("user-page.statement.transfer")}
            color="bg-white"
            textColor="text-primary"
            padding="px-4 py-3.5"
            onPressed={() => void openListBank({ onSelectOwnBank: () => void openOwnBank(donation) })}
          />
        </footer>
      )}
      {vietQrCode && hasSavedCode && (
        <div hidden>
          <QRCodeCanvas ref={code} value={vietQrCode} size={SAVED_CODE / devicePixelRatio} level="H" />
        </div>
      )}
    </div>
  );
}
