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

function Tab({ list }: { list: PagedList<Row, number> }): ReactNode {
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
  const posts = useOwnViewModel(() => listOf("Bài", 200));
  const photos = useOwnViewModel(() => listOf("Ảnh", 200));
  const events = useOwnViewModel(() => listOf("Sự kiện", 2));
  const post = (
    <button type="button" onClick={() => posts.putFirst({ id: "Bài mới 0" })}>
      Đăng bài
    </button>
  );
  return (
    <RefreshArea className="grow">
      <div className="shrink-0 bg-peach" style={{ height: 400 }}>
        Đầu trang
      </div>
      <InnerTabs titles={["Bài viết", "Hình ảnh", "Sự kiện"]} heading={post}>
        <Tab list={posts} />
        <Tab list={photos} />
        <Tab list={events} />
      </InnerTabs>
    </RefreshArea>
  );
}
