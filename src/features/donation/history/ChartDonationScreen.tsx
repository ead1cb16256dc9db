import { useEffect, useState, type ReactNode } from "react";
import IconChevronRight from "~icons/tabler/chevron-right";
import IconHeart from "~icons/tabler/heart";
import IconSearch from "~icons/tabler/search";
import noDonationPicture from "../../../assets/images/empty/no_donation_yet.svg";
import { accountType } from "../../../core/enumerations.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { InnerTabs } from "../../../widgets/bars/InnerTabs.tsx";
import { MLinearAppBar } from "../../../widgets/bars/MLinearAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { pushedMessage } from "../../notification/NotificationService.tsx";
import { userLogged, useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { donationChange } from "../donationChange.ts";
import { textDonatePage } from "../enumerations.ts";
import { donateStatusText, type DonateStatus } from "../enumerations.ts";
import { ChartWidget } from "./ChartWidget.tsx";
import { DONATION_SIZE, drawDonation } from "./ItemDonation.tsx";
import { donationHistory, myDonatedAmountViewModel, renewOwnDonations, totalOf } from "./ownDonations.ts";
import { openDetailHistoryChart, openSearchMyDonation } from "./routes.ts";
import { Amount } from "./SeriesAmount.tsx";

const TABS: readonly DonateStatus[] = ["COMPLETED", "PENDING"];

/** What is pushed to a donor once their transfer has arrived. */
const THANKS: readonly string[] = ["DONATE_TARGET_THANKS", "OWNER_THANKS"];

/** All that the user ever gave, and the way to what it is made of. */
function TotalDonation(): ReactNode {
  const amounts = useViewState(useViewModel(myDonatedAmountViewModel), (state) => state.value);
  return (
    <button
      type="button"
      onClick={() => void openDetailHistoryChart({ title: t(textDonatePage[accountType(userLogged())]) })}
      className="flex w-full items-center gap-3 rounded-2xl bg-white p-4 text-left shadow-top active:bg-fill"
    >
      <IconHeart className="size-8 shrink-0 text-primary" />
      <span className="min-w-0 grow">
        <span className="text-headline-medium block">{t("chart.total-donation")}</span>
        <b className="block text-18 font-bold wrap-anywhere text-primary tabular-nums">
          <Amount amount={amounts && totalOf(amounts)} />
        </b>
      </span>
      <IconChevronRight className="size-5 shrink-0 text-ink" />
    </button>
  );
}

function Summary(): ReactNode {
  const profile = useUserLogged();
  return (
    <div className="flex shrink-0 flex-col items-center gap-4 border-b-8 border-white px-4 pt-6 pb-2">
      <CircleUserAvatar photo={profile?.profilePhoto} size={80} ringWidth={1.5} />
      <h2 className="text-display-large text-center wrap-anywhere">{profile?.fullname}</h2>
      <TotalDonation />
      <div className="w-full">
        <ChartWidget title={t("chart.avg-6-months")} />
      </div>
    </div>
  );
}

function Donations({ status }: { status: DonateStatus }): ReactNode {
  return (
    <PagedRows
      list={useFreshList(donationHistory[status])}
      itemSize={DONATION_SIZE}
      empty={<NoDataWidget image={noDonationPicture} text={t("my-donation.no-donation-yet")} />}
      lastWords={<div className="h-4" />}
    >
      {drawDonation[status]}
    </PagedRows>
  );
}

/** What the signed-in user gave: the sum, six months as columns, then one donation after the other. */
export default function ChartDonationScreen({ title }: { title: string }): ReactNode {
  const [tab, setTab] = useState(0);
  const totals = useViewModel(myDonatedAmountViewModel);
  useEffect(() => void totals.load(), [totals]);
  useEffect(() => donationChange.sub(renewOwnDonations), []);
  useEffect(() => pushedMessage.sub(({ type = "" }) => THANKS.includes(type) && renewOwnDonations()), []);

  const refresh = async () => {
    const list = donationHistory[TABS[tab]!].read();
    await Promise.all([totals.load(), list.reload()]);
    const failure = totals.state.failure ?? list.state.failure;
    if (failure !== undefined && list.state.items) showFailure(failure, t("base.fail_to_load"));
  };

  const heading = (
    <div className="flex items-center justify-between px-4 pt-3 pb-1">
      <h2 className="text-display-large">{t("s2s.donate-history")}</h2>
      <button
        type="button"
        aria-label={t("base.search")}
        onClick={() => void openSearchMyDonation({ tab })}
        className="thumb text-ink"
      >
        <IconSearch className="size-5" />
      </button>
    </div>
  );
  return (
    <>
      <MLinearAppBar title={title} />
      <div className="flex min-h-0 grow flex-col bg-linear-to-r from-primary-start to-primary">
        <RefreshArea onRefresh={refresh} className="grow rounded-t-2xl bg-fill">
          <Summary />
          <InnerTabs heading={heading} titles={TABS.map((status) => t(donateStatusText[status]))} onTap={setTab}>
            {TABS.map((status) => (
              <Donations key={status} status={status} />
            ))}
          </InnerTabs>
          <div className="pb-safe" />
        </RefreshArea>
      </div>
    </>
  );
}
