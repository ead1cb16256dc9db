import { useState, type ReactNode } from "react";
import { PagedList } from "../../src/core/PagedList.ts";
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

const draw = ({ id }: Row) => (
  <article className="border-b border-divider p-4" style={{ height: 60 + (id.length % 3) * 40 }}>
    {id}
  </article>
);

/** A page like somebody's own, with its lists below. */
export default function Tabs(): ReactNode {
  const [lists] = useState(() => [listOf("Bài", 200), listOf("Ảnh", 200), listOf("Sự kiện", 2)]);
  return (
    <RefreshArea className="grow">
      <div className="shrink-0 bg-peach" style={{ height: 400 }}>
        Đầu trang
      </div>
      <InnerTabs titles={["Bài viết", "Hình ảnh", "Sự kiện"]}>
        {lists.map((list, index) => (
          <PagedRows key={index} list={list} itemSize={60}>
            {draw}
          </PagedRows>
        ))}
      </InnerTabs>
    </RefreshArea>
  );
}
