import { useEffect, type ReactNode } from "react";
import { formatNumber } from "../../core/formats/numbers.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { Loaded } from "../../core/state/Loaded.ts";
import { providerFamily, useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MLinearAppBar } from "../../widgets/bars/MLinearAppBar.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../widgets/pages/refreshPage.ts";
import { NO_PICTURE, Picture } from "../../widgets/pictures/Picture.tsx";
import { OrderClient } from "./OrderClient.ts";
import type { OrderModel } from "./records.ts";

const money = (amount: number | null | undefined) => `${formatNumber(amount)}VNĐ`;

/** What has become of an order, in short and in a sentence. */
function statusOf({ orderStatus }: OrderModel): readonly [short: string, sentence: string] {
  if (orderStatus === "PENDING") return [t("s2s.waitting-refund"), t("s2s.des-pending-tx")];
  if (orderStatus === "APPROVED") return [t("s2s.success-refund"), t("s2s.des-success-tx")];
  return [t("s2s.cancel-cart"), t("s2s.des-cancel-tx")];
}

function InfoItem({
  label,
  className = "text-ink",
  children,
}: {
  label: string;
  className?: string;
  children: string;
}) {
  return (
    <div className="flex justify-between gap-4 py-1 text-12">
      <dt className="text-[#777]">{label}</dt>
      <dd className={`text-right wrap-anywhere ${className}`}>{children}</dd>
    </div>
  );
}

function OrderCard({ order }: { order: OrderModel }): ReactNode {
  const hotline = useViewState(useViewModel(configViewModelProvider), ({ config }) => config?.hotline);
  const [status, explanation] = statusOf(order);
  return (
    <section className="m-4 rounded-[20px] bg-white p-4">
      <div className="flex items-start gap-3">
        <Picture photo={order.photo} fallback={NO_PICTURE} width={48} height={48} className="shrink-0 rounded-full" />
        <dl className="min-w-0 grow">
          <InfoItem label={t("s2s.id-cart")}>{`#${order.orderId ?? ""}`}</InfoItem>
          <InfoItem label={t("s2s.value-cart")} className="font-semibold text-primary">
            {money(order.value)}
          </InfoItem>
          <InfoItem label={t("s2s.status-cart")} className="text-tag">
            {status}
          </InfoItem>
          <InfoItem label={t("s2s.refund-cart")} className="font-semibold text-primary">
            {money(order.reward)}
          </InfoItem>
        </dl>
      </div>
      <p className="text-body mt-4 text-center">{explanation}</p>
      {hotline && (
        <p className="text-body mt-1 text-center">
          {t("s2s.hotline")} <span className="text-primary">{hotline}</span> {t("s2s.more-detail")}
        </p>
      )}
    </section>
  );
}

/** A notification may open an order above an older page of it, which then shows what is new as well. */
const orderProvider = providerFamily((id: string) => new Loaded(() => OrderClient.getDetailOrder(id)));

/** One order in the partner's shop, and what it has earned. */
export default function InfoCartScreen({ id }: { id: string }): ReactNode {
  const model = useViewModel(orderProvider(id));
  useEffect(() => void model.load(), [model]);
  const { value, failure, loading } = useViewState(model, (state) => state);
  return (
    <div className="flex min-h-0 grow flex-col bg-[#f9f3ee]">
      <MLinearAppBar title={t("s2s.info-cart")} />
      {value ? (
        <RefreshArea onRefresh={() => refreshPage(() => model.load(), model)} className="grow">
          <OrderCard order={value} />
        </RefreshArea>
      ) : failure !== undefined && !loading ? (
        <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void model.load()} />
      ) : (
        <LoadingIndicator />
      )}
    </div>
  );
}
