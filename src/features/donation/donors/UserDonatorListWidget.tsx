import type { ReactElement, ReactNode } from "react";
import type { UserDonator } from "../../../core/records/users.ts";
import type { Broadcast } from "../../../core/state/Broadcast.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { LoadedContent } from "../../../widgets/pages/LoadedContent.tsx";
import { NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { ItemUserDonatorWidget } from "../cards/ItemUserDonatorWidget.tsx";
import type { TopDonator } from "../records.ts";
import { DonatorList } from "./DonatorList.ts";
import type { Receiver } from "./receiver.ts";
import { useSearchAgain } from "./useSearchAgain.ts";

const DISTINCTIONS = [
  ["firstTimeDonator", "donation.first-donator"],
  ["lastTimeDonator", "donation.last-donator"],
  ["positiveDonator", "donation.positive-donator"],
  ["mostDonator", "donation.most-donator"],
] as const satisfies readonly (readonly [keyof TopDonator, string])[];

const HEADING = "px-4 pt-4 pb-2 text-14 font-semibold text-grey";

function TopDonators({ top }: { top: TopDonator }): ReactNode {
  const donators = DISTINCTIONS.flatMap(([key, label]) => {
    const donator = top[key];
    return donator ? [{ donator, label }] : [];
  });
  if (donators.length === 0) return null;
  return (
    <section>
      <h2 className={HEADING}>{t("donation.statistics")}</h2>
      <div className="divide-y divide-divider overflow-hidden rounded-2xl bg-white">
        {donators.map(({ donator, label }) => (
          <ItemUserDonatorWidget key={label} donator={donator} distinction={t(label)} />
        ))}
      </div>
    </section>
  );
}

/** Stands above the donors, where there are some. */
function Head({ list }: { list: DonatorList }): ReactNode {
  const hasDonators = useViewState(list, ({ items = [] }) => items.length > 0);
  if (!hasDonators) return null;
  if (!list.top) return <div className="h-4 shrink-0" />;
  return (
    <div className="shrink-0 px-4">
      <LoadedContent of={list.top}>{(top) => <TopDonators top={top} />}</LoadedContent>
      <h2 className={HEADING}>{t("donation.list")}</h2>
    </div>
  );
}

const drawDonator = (donator: UserDonator, index: number, donators: readonly UserDonator[]): ReactElement => (
  <div className="px-4">
    <div
      className={`overflow-hidden bg-white ${index === 0 ? "rounded-t-2xl" : "border-t border-divider"} ${index === donators.length - 1 ? "rounded-b-2xl" : ""}`}
    >
      <ItemUserDonatorWidget donator={donator} />
    </div>
  </div>
);

interface Props {
  readonly receiver: Receiver;
  /** Only people of this name. A new one needs a new list. */
  readonly keyword?: string;
  /** Tells that the same is looked for once more. */
  readonly again?: Broadcast<void>;
}

/** Everybody who gave, once each, below those who stand out. */
export function UserDonatorListWidget({ receiver, keyword, again }: Props): ReactNode {
  const list = useOwnViewModel(() => new DonatorList(receiver, keyword));
  useSearchAgain(list, again);
  return (
    <PagedListView
      list={list}
      itemSize={72}
      className="grow bg-fill"
      head={<Head list={list} />}
      empty={keyword ? <NothingFound /> : undefined}
      lastWords={<div className="h-4 pb-safe" />}
    >
      {drawDonator}
    </PagedListView>
  );
}
