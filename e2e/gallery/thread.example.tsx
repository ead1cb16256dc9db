import { useEffect, useState, type ReactNode } from "react";
import { http } from "../../src/core/server/http.ts";
import { PagedList, type Page } from "../../src/core/state/PagedList.ts";
import { PagedListView } from "../../src/widgets/lists/PagedListView.tsx";

interface Message {
  readonly id: string;
}

type Cursor = { readonly after: number } | { readonly before: number };

const LAST = 5000;
const PAGE = 20;

const isChat = location.search.includes("chat");
const isLoadedBefore = location.search.includes("loaded");

/** A page next to a message, or the one that begins with it. */
const pagesFrom =
  (first: number) =>
  async (cursor: Cursor = { after: first - 1 }): Promise<Page<Message, Cursor>> => {
    // Asks the server, so that a test can delay or spoil the answers.
    await http.get("/api/frontend/common/config/v1");
    const start = "after" in cursor ? cursor.after + 1 : Math.max(1, cursor.before - PAGE);
    const end = Math.min("after" in cursor ? cursor.after + PAGE : cursor.before - 1, LAST);
    return {
      items: Array.from({ length: end - start + 1 }, (_, index) => ({ id: `${start + index}` })),
      next: end < LAST ? { after: end } : null,
      earlier: start > 1 ? { before: start } : null,
    };
  };

const newest = pagesFrom(LAST - PAGE + 1);

/**
 * A thread that opens at one message, or with "&chat" a conversation that begins at its end; with "&loaded" it shows once
 * its messages are there.
 */
export default function Thread(): ReactNode {
  const [list] = useState(() => {
    const made = new PagedList<Message, Cursor>(isChat ? newest : pagesFrom(2500));
    if (!isChat) made.openAt("2500");
    return made;
  });
  const [isOpen, setOpen] = useState(!isLoadedBefore);
  useEffect(() => {
    if (isLoadedBefore) void list.reload().then(() => setOpen(true));
  }, [list]);
  const [written, setWritten] = useState(LAST);
  const write = () => {
    setWritten(written + 1);
    list.putLast({ id: `${written + 1}` });
  };
  const find = (id: number) => {
    void list.reload(pagesFrom(id - 5));
    list.openAt(`${id}`);
  };
  if (!isOpen) return null;
  return (
    <>
      <nav className="flex justify-around bg-fill pt-safe">
        <button onClick={write}>write</button>
        <button onClick={() => find(700)}>find</button>
        <button onClick={() => void list.reload(newest)}>newest</button>
      </nav>
      <PagedListView list={list} itemSize={60} canRefresh={false} fromEnd={isChat}>
        {({ id }) => (
          <article className="border-b border-divider p-4" style={{ height: 60 + (Number(id) % 7) * 30 }}>
            Tin {id}
          </article>
        )}
      </PagedListView>
    </>
  );
}
