/*
 * Shows a list of up to 120 numbered rows that loads page by page, under a head that can change
 * its height. Words in the address choose the case: "short" makes pages of 10 instead of 40,
 * "nothing" an empty list. The buttons above the list reach it through its handle or open a page
 * over it.
 */
import { useRef, useState, type ReactNode } from "react";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { http } from "../../src/core/server/http.ts";
import { PagedList } from "../../src/core/state/PagedList.ts";
import { PagedListView } from "../../src/widgets/lists/PagedListView.tsx";
import type { RefreshAreaHandle } from "../../src/widgets/lists/RefreshArea.tsx";

interface Row {
  readonly id: string;
}

/** Few enough rows to leave room for the next page at once. */
const PAGE = location.search.includes("short") ? 10 : 40;
const LAST = 120;
/**
 * Not state, so a change draws nothing by itself: rows show the number that holds when they are
 * rendered.
 */
let version = 0;

/** Asks the server, so that a test can spoil the answers. */
async function load(cursor = 0): Promise<{ items: Row[]; next: number | undefined }> {
  await http.get("/api/frontend/common/config/v1");
  // Counts loads from the start only, which tells a refreshed row from an old one.
  if (cursor === 0) version++;
  const end = location.search.includes("nothing") ? 0 : cursor + PAGE;
  const items = Array.from({ length: end - cursor }, (_, index) => ({ id: `${cursor + index + 1}` }));
  // With pages of 40, cursor 80 gives rows 81 to 120; `end` is then 120, not below LAST, so no
  // page follows. An empty list has `end` 0 and also stops.
  return { items, next: end > 0 && end < LAST ? end : undefined };
}

function Head(): ReactNode {
  const [isOpen, setOpen] = useState(false);
  return (
    <button className="w-full shrink-0 bg-peach p-8" onClick={() => setOpen(!isOpen)}>
      Đầu trang {isOpen && <span className="block pt-60">Thêm</span>}
    </button>
  );
}

export default function List(): ReactNode {
  const [list] = useState(() => new PagedList<Row, number>(load));
  const view = useRef<RefreshAreaHandle>(null);
  return (
    <>
      <nav className="flex justify-around bg-fill pt-safe">
        <button className="p-4" onClick={() => view.current?.toTopOrRefresh()}>
          tab
        </button>
        <button className="p-4" onClick={() => navigator.open(<p className="p-20">Trang trên</p>)}>
          cover
        </button>
      </nav>
      <PagedListView ref={view} list={list} itemSize={100} head={<Head />}>
        {({ id }) => (
          <article className="border-b border-divider p-4" style={{ height: 80 + (Number(id) % 5) * 20 }}>
            Hàng {id}, lần {version}
          </article>
        )}
      </PagedListView>
    </>
  );
}
