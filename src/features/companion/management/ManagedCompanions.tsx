import { useCallback, useContext, useRef, type ReactNode } from "react";
import noCompanionPicture from "../../../assets/images/empty/no_donate_target.svg";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { InnerTabs } from "../../../widgets/bars/InnerTabs.tsx";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { ScrollerContext } from "../../../widgets/lists/RefreshArea.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { needsNobody } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { accompanionStatusText, type AccompanionStatus } from "../enumerations.ts";
import type { CompanionModel, CountCompanionResponse } from "../records.ts";
import type { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";
import { ItemCompanion } from "./ItemCompanion.tsx";
import type { ManagedCompanionList } from "./ManagedCompanionList.ts";

const COUNTS: Record<AccompanionStatus, keyof CountCompanionResponse> = {
  PENDING: "waiting",
  ACCEPTED: "inProgress",
  FINISHED: "finish",
};

const NOBODY: Record<AccompanionStatus, string> = {
  PENDING: "companion.no-pending-companion",
  ACCEPTED: "companion.no-accepted-companion",
  FINISHED: "companion.no-finished-companion",
};

function CompanionSearch({ list }: { list: ManagedCompanionList }): ReactNode {
  const { value: typed } = useField(list.field, "typed");
  return (
    <div className="px-4 py-3">
      <SearchField keyword={typed} onChangeKeyword={list.type} hintText={t("companion.hint-search-user")} />
    </div>
  );
}

function Nobody({ status, list }: { status: AccompanionStatus; list: ManagedCompanionList }): ReactNode {
  if (list.keyword) return <NothingFound image={noCompanionPicture} />;
  return <NoDataWidget image={noCompanionPicture} text={t(NOBODY[status])} />;
}

interface RowsProps {
  readonly status: AccompanionStatus;
  readonly donateTargetId: string;
  readonly model: CompanionManagementViewModel;
}

function Rows({ status, donateTargetId, model }: RowsProps): ReactNode {
  const list = model.lists[status];
  const drawCompanion = useCallback(
    (companion: CompanionModel) => <ItemCompanion {...{ companion, status, donateTargetId, model }} />,
    [status, donateTargetId, model],
  );
  return (
    <PagedRows
      list={list}
      itemSize={56}
      lastWords={<div className="h-4 pb-safe" />}
      empty={<Nobody status={status} list={list} />}
    >
      {drawCompanion}
    </PagedRows>
  );
}

interface Props {
  readonly campaign: DonateTarget;
  readonly counts: CountCompanionResponse;
  readonly model: CompanionManagementViewModel;
}

/** Who waits and who accompanies, or, once it is all over or everybody is accepted, one list alone. */
export function ManagedCompanions({ campaign, counts, model }: Props): ReactNode {
  const scroller = useContext(ScrollerContext)!;
  const area = useRef<HTMLDivElement>(null);
  const titleOf = (status: AccompanionStatus) =>
    `${t(accompanionStatusText[status])}(${formatNumber(counts[COUNTS[status]])})`;

  /** Leaves the keyboard's room to what is found, however little that is. */
  const bringUp = () => {
    const [page, lists] = [scroller.current!, area.current!];
    lists.style.minHeight = `${page.clientHeight}px`;
    const below = lists.getBoundingClientRect().top - page.getBoundingClientRect().top;
    if (below > 0) page.scrollBy({ top: below });
  };

  const search = (status: AccompanionStatus) => (
    <div onFocus={bringUp}>
      <CompanionSearch list={model.lists[status]} />
    </div>
  );

  const only = needsNobody(campaign) ? "FINISHED" : campaign.autoConfirm ? "ACCEPTED" : undefined;
  if (only) {
    return (
      <div key={only} ref={area} className="flex shrink-0 grow flex-col">
        <div className="sticky top-0 z-10 bg-white">
          <h2 className="px-4 text-14 font-medium text-ink">{titleOf(only)}</h2>
          {search(only)}
        </div>
        <Rows status={only} donateTargetId={campaign.id} model={model} />
      </div>
    );
  }
  const statuses = ["PENDING", "ACCEPTED"] as const;
  return (
    <div key="both" ref={area} className="flex shrink-0 grow flex-col">
      <InnerTabs titles={statuses.map(titleOf)}>
        {statuses.map((status) => (
          <div key={status} className="flex grow flex-col">
            <div className="sticky top-10 z-10 bg-white">{search(status)}</div>
            <Rows status={status} donateTargetId={campaign.id} model={model} />
          </div>
        ))}
      </InnerTabs>
    </div>
  );
}
