import { useEffect, useRef, type ReactNode } from "react";
import IconHeart from "~icons/tabler/heart-filled";
import IconShare from "~icons/tabler/share-2";
import logo from "../../../assets/images/brands/solvanta_logo.svg";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { elementPhoto } from "../../../platform/pictures/elementPhoto.ts";
import { sharePhotoFile } from "../../../platform/pictures/photoFiles.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { scrolledByKeys } from "../../../widgets/lists/scrolledByKeys.ts";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { BrandGround } from "../../../widgets/pictures/BrandGround.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { FilledText } from "../../../widgets/texts/FilledText.tsx";
import { UserClient } from "../../profile/UserClient.ts";
import type { DonateResponse } from "../records.ts";
import { DonationEntries } from "../ticket/DonationEntries.tsx";
import { TearLine } from "../ticket/TearLine.tsx";
import { timeOf } from "./ownDonations.ts";

/** Stands over the upper edge of the card. */
function Heart(): ReactNode {
  return (
    <span className="absolute -top-13.5 left-1/2 flex size-27 -translate-x-1/2 items-center justify-center rounded-full bg-white">
      <span className="flex size-21 items-center justify-center rounded-full bg-tag text-white">
        <IconHeart className="size-10" />
      </span>
    </span>
  );
}

function Thanks({ donation }: { donation: DonateResponse }): ReactNode {
  const { donateTarget, doneeUser, userName, user } = donation;
  const donor = userName ?? user?.fullname;
  return (
    <div className="text-center text-14 wrap-anywhere text-ink">
      {donor && <h1 className="text-display-medium text-18">{t("donation.dear", donor)}</h1>}
      {donateTarget && <p className="mt-3">{t("donation.Thank-you-for-supporting-the-goal")}</p>}
      <p className={donateTarget ? "" : "mt-3"}>
        {donateTarget ? (
          <FilledText
            text={t("donation.supported-target")}
            values={[`"${donateTarget.name}"`, donateTarget.owner.fullname]}
          />
        ) : (
          <FilledText text={t("donation.supported-account")} values={[doneeUser.fullname]} />
        )}
      </p>
    </div>
  );
}

/** The account that the money came from, when all of it is known. */
function DonorBank({ transaction }: Pick<DonateResponse, "transaction">): ReactNode {
  const { otherBankPhoto, otherBankName, otherAccountName, otherAccountNo } = transaction ?? {};
  if (!otherBankPhoto || !otherBankName || !otherAccountName || !otherAccountNo) return undefined;
  return (
    <div className="mt-4 flex items-center gap-3 rounded-lg bg-fill p-3 text-13 wrap-anywhere text-ink">
      <Picture photo={otherBankPhoto} width={64} height={64} className="shrink-0 rounded-lg" />
      <p className="min-w-0">
        <span className="block text-grey">{otherBankName}</span>
        <b className="block font-semibold">{otherAccountName.toUpperCase()}</b>
        {otherAccountNo}
      </p>
    </div>
  );
}

const PICTURE_NAME = "quenara_thanks_for_your_donation.png";

async function sharePage(page: HTMLElement): Promise<void> {
  try {
    const photo = await whileLoading(() => elementPhoto(page, PICTURE_NAME));
    await sharePhotoFile(photo, t("my-donation.share-message"));
  } catch (failure) {
    showFailure(failure, t("my-donation.share-failed"));
  }
}

/** Thanks for a donation that has been paid, to keep or to show around. */
export default function PaidDonateResultScreen({ donateId }: { donateId: string }): ReactNode {
  const route = useRoute();
  useMayLeave(() => false);
  const model = useOwnViewModel(() => new Loaded(() => UserClient.getDonateResponseById(donateId)));
  useEffect(() => void model.load(), [model]);
  const { value: donation, failure } = useViewState(model, (state) => state);
  const page = useRef<HTMLDivElement>(null);
  const close = () => route.close();

  if (!donation) {
    const error = errorScreenType(failure);
    return (
      <>
        <MAppBar backButton={<CloseButton onTap={close} />} />
        {error ? <ErrorContent type={error} onReload={() => void model.load()} /> : <LoadingIndicator />}
      </>
    );
  }

  const photo = donation.donateTarget?.photo;
  return (
    <div className="flex min-h-0 grow flex-col bg-splash-top">
      <MAppBar
        backgroundColor="bg-transparent"
        color="text-white"
        backButton={<CloseButton onTap={close} />}
        actions={
          <button
            type="button"
            onClick={() => void sharePage(page.current!)}
            className="flex min-h-10 items-center gap-2 px-4 text-14 font-semibold text-white"
          >
            <IconShare className="size-5" />
            {t("base.share")}
          </button>
        }
      />
      <div {...scrolledByKeys} className="min-h-0 grow overflow-y-auto overscroll-y-none -outline-offset-2">
        {/* All of it becomes the picture, with its ground. */}
        <section ref={page} className="relative isolate min-h-full px-4 pt-15.5 pb-4">
          <BrandGround />
          <div className="relative rounded-t-2xl bg-white px-4 pt-16 pb-2">
            <Heart />
            <Thanks donation={donation} />
            {photo && <Picture photo={photo} width={326} height={140} className="mt-4 h-35 w-full rounded-lg" />}
          </div>
          <TearLine />
          <div className="rounded-b-2xl bg-white px-4 pt-2 pb-4">
            <DonationEntries donation={donation} time={timeOf(donation)} status="COMPLETED" />
            <DonorBank transaction={donation.transaction} />
          </div>
          <div className="mt-4 flex justify-center rounded-2xl bg-white p-4">
            <img src={logo} alt="Solvanta" width={155} height={36} />
          </div>
          <div className="pb-safe" />
        </section>
      </div>
    </div>
  );
}
