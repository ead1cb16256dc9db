import type { ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MLinearAppBar } from "../../../widgets/bars/MLinearAppBar.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { MChartDataWidget } from "./MChartDataWidget.tsx";
import { myDonatedAmountViewModel, totalOf } from "./ownDonations.ts";
import type { MyDonatedAmount } from "./records.ts";
import type { ChartDataEnum } from "./series.ts";
import { Amount, SeriesAmount } from "./SeriesAmount.tsx";

function Total({ amounts }: { amounts: MyDonatedAmount | undefined }): ReactNode {
  const photo = useUserLogged()?.profilePhoto;
  return (
    <section className="flex items-center gap-3 rounded-2xl bg-white p-4 shadow-top">
      <CircleUserAvatar photo={photo} size={44} ringWidth={1.5} />
      <div className="min-w-0">
        <h2 className="text-headline-medium">{t("chart.total-donation")}</h2>
        <p className="text-18 font-bold wrap-anywhere text-primary tabular-nums">
          <Amount amount={amounts && totalOf(amounts)} />
        </p>
      </div>
    </section>
  );
}

function ChartByView({ view, amount }: { view: ChartDataEnum; amount: number | undefined }): ReactNode {
  return (
    <div className="flex flex-col gap-4">
      <SeriesAmount series={view} amount={amount} />
      <MChartDataWidget title={t("chart.avg-6-months")} view={view} />
    </div>
  );
}

/** What the user gave, apart from what others gave through them. */
export default function DetailHistoryChartScreen({ title = "" }: { title?: string }): ReactNode {
  const totals = useViewModel(myDonatedAmountViewModel);
  const amounts = useViewState(totals, (state) => state.value);
  const refresh = async () => {
    await totals.load();
    const { failure } = totals.state;
    if (failure !== undefined) showFailure(failure, t("base.fail_to_load"));
  };
  return (
    <>
      <MLinearAppBar title={title} />
      <RefreshArea onRefresh={refresh} className="grow">
        <div className="flex flex-col gap-6 px-4 pt-4 pb-safe">
          <Total amounts={amounts} />
          <ChartByView view="SUPPORT_ONCE" amount={amounts && (amounts.donatedAmount ?? 0)} />
          <ChartByView view="COMPANION" amount={amounts && (amounts.companionAmount ?? 0)} />
          <div />
        </div>
      </RefreshArea>
    </>
  );
}
