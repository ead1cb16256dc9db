import type { ReactElement, ReactNode } from "react";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { useViewModel, type Provider } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SearchCover } from "../../../widgets/bars/SearchCover.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";

interface RowsProps<Item> {
  readonly itemSize: number;
  readonly columns?: number;
  readonly children: (item: Item, index: number) => ReactElement;
}

interface Props<Item> extends RowsProps<Item> {
  readonly title: string;
  /** The whole ranking without a keyword. */
  readonly find: (keyword: string) => Provider<PagedList<Item, number>>;
}

function Rows<Item>({
  from,
  ...rows
}: RowsProps<Item> & { readonly from: Provider<PagedList<Item, number>> }): ReactNode {
  return (
    <PagedListView
      list={useViewModel(from)}
      head={<div className="h-4 shrink-0" />}
      lastWords={<div className="h-9" />}
      empty={<NoDataWidget text={t("event.cannot-find-event")} />}
      {...rows}
    />
  );
}

/** A whole ranking, which can be searched. */
export function WholeRanking<Item>({ title, find, ...rows }: Props<Item>): ReactNode {
  const search = useSearchMode();
  const typed = search.keyword?.trim() ?? "";
  const keyword = usePaced(typed);
  return (
    <>
      <MAppBar title={title} enableSearch {...search} />
      <SearchCover found={typed && keyword && <Rows key={keyword} from={find(keyword)} {...rows} />}>
        <Rows from={find("")} {...rows} />
      </SearchCover>
    </>
  );
}
