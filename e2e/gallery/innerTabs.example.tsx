import type { ReactNode } from "react";
import { PagedList } from "../../src/core/state/PagedList.ts";
import { useOwnViewModel } from "../../src/core/state/ViewModel.ts";
import { InnerTabs } from "../../src/widgets/bars/InnerTabs.tsx";
import { PagedRows } from "../../src/widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../src/widgets/lists/RefreshArea.tsx";

interface Row {
  readonly id: string;
}

const listOf = (name: string, last: number) =>
  new PagedList<Row, number>(async (from = 1) => ({
    items: Array.from({ length: Math.min(20, last - from + 1) }, (_, index) => ({ id: `${name} ${from + index}` })),
    next: from + 20 <= last ? from + 20 : null,
  }));

function Tab({ name, last }: { name: string; last: number }): ReactNode {
  const list = useOwnViewModel(() => listOf(name, last));
  return (
    <PagedRows list={list} itemSize={60}>
      {({ id }) => (
        <article className="border-b border-divider p-4" style={{ height: 60 + (id.length % 3) * 40 }}>
          {id}
        </article>
      )}
    </PagedRows>
  );
}

/** A page like somebody's own, with its lists below. */
export default function Tabs(): ReactNode {
  return (
    <RefreshArea className="grow">
      <div className="shrink-0 bg-peach" style={{ height: 400 }}>
        Đầu trang
      </div>
      <InnerTabs titles={["Bài viết", "Hình ảnh", "Sự kiện"]}>
        <Tab name="Bài" last={200} />
        <Tab name="Ảnh" last={200} />
        <Tab name="Sự kiện" last={2} />
      </InnerTabs>
    </RefreshArea>
  );
}
