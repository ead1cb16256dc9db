import type { ReactElement, ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";

interface Props<Item> {
  readonly title: string;
  /** What is listed, after its number. */
  readonly counted: string;
  readonly create: () => PagedList<Item, number>;
  readonly children: (item: Item) => ReactElement;
}

/** What lies around a place, with how many there are in all. */
export function AroundList<Item>({ title, counted, create, children }: Props<Item>): ReactNode {
  const list = useOwnViewModel(create);
  const { items, total = items?.length ?? 0 } = useViewState(list, (state) => state);
  return (
    <>
      <MAppBar title={title} centerTitle />
      <PagedListView
        list={list}
        itemSize={190}
        head={
          items && (
            <p className="text-headline-medium px-4 pt-2 pb-4">
              {formatNumber(total)} {t(counted, total)}
            </p>
          )
        }
        empty={<div />}
        lastWords={<div className="pb-safe" />}
      >
        {children}
      </PagedListView>
    </>
  );
}
