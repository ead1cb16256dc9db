import { expect, test, vi } from "vitest";
import * as s from "../schema.ts";
import { numberedPages } from "./numberedPages.ts";
import { PagedList, type Page } from "./PagedList.ts";

interface Row {
  readonly id: string;
}

const rows = (...ids: string[]): Row[] => ids.map((id) => ({ id }));
const shown = <Cursor>(list: PagedList<Row, Cursor>) => list.state.items?.map((item) => item.id).join("");

test("later pages follow, without the rows that are there already, until none is left", async () => {
  const pages: Record<string, Page<Row, string>> = {
    first: { items: rows("a", "b"), next: "second" },
    second: { items: rows("b", "c"), next: null },
  };
  const asked: string[] = [];
  const list = new PagedList<Row>(async (cursor = "first") => {
    asked.push(cursor);
    return pages[cursor]!;
  });
  await list.reload();
  await Promise.all([list.more(), list.more()]);
  await list.more();
  expect(shown(list)).toBe("abc");
  expect(asked).toEqual(["first", "second"]);
});

test("the newest keyword's answer wins, whichever comes last", async () => {
  const answers = new Map<string, (page: Page<Row, string>) => void>();
  const search = (word: string) => () => new Promise<Page<Row, string>>((answer) => answers.set(word, answer));
  const list = new PagedList<Row>(search("a"));
  const older = list.reload();
  const newer = list.reload(search("ab"));
  answers.get("ab")!({ items: rows("2"), next: null });
  answers.get("a")!({ items: rows("1"), next: null });
  await Promise.all([older, newer]);
  expect(shown(list)).toBe("2");
});

test("what failed is repeated: a page, or the whole list", async () => {
  let fails = false;
  const list = new PagedList<Row>(async (cursor) => {
    if (fails) throw new Error("offline");
    return cursor ? { items: rows("b"), next: null } : { items: rows("a"), next: "b" };
  });
  await list.reload();
  fails = true;
  await list.more();
  expect(list.state.failure).toBeDefined();
  expect(shown(list)).toBe("a");
  fails = false;
  await list.retry();
  expect(shown(list)).toBe("ab");

  fails = true;
  await list.reload();
  expect(shown(list)).toBe("ab");
  fails = false;
  await list.retry();
  expect(shown(list)).toBe("a");
});

test("what is removed while a page is on its way doesn't come back with it", async () => {
  let answer: (page: Page<Row, string>) => void = () => {};
  const list = new PagedList<Row>(() => new Promise((resolve) => (answer = resolve)));
  const first = list.reload();
  answer({ items: rows("a", "b"), next: null });
  await first;
  const refresh = list.reload();
  list.remove("a");
  answer({ items: rows("a", "b"), next: null });
  await refresh;
  expect(shown(list)).toBe("b");
});

test("what was removed in vain comes back to its place", async () => {
  const list = new PagedList<Row>(async () => ({ items: rows("a", "b", "c"), next: null, total: 3 }));
  await list.reload();
  list.remove("b");
  list.remove("a");
  expect([shown(list), list.state.total]).toEqual(["c", 1]);
  list.bringBack(({ id }) => id === "b");
  list.bringBack(({ id }) => id === "a");
  expect([shown(list), list.state.total]).toEqual(["abc", 3]);
});

test("what is put in while the first page is on its way stands there, whether or not the answer knows it", async () => {
  let answer: (page: Page<Row, string>) => void;
  const list = new PagedList<Row>(() => new Promise((resolve) => (answer = resolve)));
  const first = list.reload();
  list.putFirst({ id: "new" });
  answer!({ items: rows("a", "b"), next: null, total: 2 });
  await first;
  expect(shown(list)).toBe("newab");
  expect(list.state.total).toBe(3);

  const renewed = list.renew();
  list.putFirst({ id: "b" });
  list.putFirst({ id: "gone" });
  list.remove("gone");
  answer!({ items: rows("new", "a", "b"), next: null, total: 3 });
  await renewed;
  expect(shown(list)).toBe("bnewa");
  expect(list.state.total).toBe(3);
});

test("a server that repeats a page forever ends the list", async () => {
  const list = new PagedList<Row>(async () => ({ items: rows("a"), next: "again" }));
  await list.reload();
  await list.more();
  expect(list.state.ended).toBe(true);
});

test("a server that answers every number with the same page ends the list, unlike new rows that push a page down", async () => {
  const asked: number[] = [];
  const always = new PagedList<Row, number>(
    numberedPages(s.object({ id: s.string }), 2, async ({ pageNumber }, answer) => {
      asked.push(pageNumber);
      return answer.read({ list: rows("a", "b") });
    }),
  );
  await always.reload();
  await readToEnd(always);
  expect([shown(always), asked]).toEqual(["ab", [1, 2, 3]]);

  const { server, list } = numbered(25);
  await list.reload();
  await list.more();
  server.unshift(...Array.from({ length: 10 }, (_, index) => ({ id: `new ${index}` })));
  await readToEnd(list);
  expect(list.state.items).toHaveLength(25);
});

test("while news come faster than answers, each answer shows, and who reads on gets the next page between them", async () => {
  const answers: ((page: Page<Row, string>) => void)[] = [];
  const asked: (string | undefined)[] = [];
  const list = new PagedList<Row>((cursor) => {
    asked.push(cursor);
    return new Promise((resolve) => answers.push(resolve));
  });
  const answer = async (page: Page<Row, string>) => {
    const { length } = answers;
    answers.at(-1)!(page);
    await vi.waitUntil(() => answers.length > length);
  };
  void list.renew();
  void list.renew();
  void list.renew();
  await answer({ items: rows("c"), next: "d" });
  expect(shown(list)).toBe("c");
  void list.renew();
  void list.more();
  await answer({ items: rows("b", "c"), next: "d" });
  expect(shown(list)).toBe("bc");
  await answer({ items: rows("d"), next: null });
  expect(shown(list)).toBe("bcd");
  answers.at(-1)!({ items: rows("a", "b"), next: "c" });
  await vi.waitUntil(() => shown(list) === "abcd");
  expect(asked).toEqual([undefined, undefined, "d", undefined]);
});

test("renewing brings what is new on top of what is read, unless a whole page is new", async () => {
  let newest = rows("c", "d");
  let fails = false;
  const list = new PagedList<Row>(async (cursor) => {
    if (fails) throw new Error("offline");
    return cursor ? { items: rows("e", "f"), next: "g" } : { items: newest, next: "e" };
  });
  await list.reload();
  await list.more();
  newest = rows("b", "d"); // "c" is gone
  await list.renew();
  expect(shown(list)).toBe("bdef");

  fails = true;
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await list.renew();
  expect(list.state).toMatchObject({ loading: undefined, failure: undefined, failed: undefined });
  expect(shown(list)).toBe("bdef");

  fails = false;
  newest = rows("y", "z");
  await list.renew();
  expect(shown(list)).toBe("yz");
});

test("what was last and is gone leaves a list that fits on one page", async () => {
  let items = rows("a", "b", "c");
  const list = new PagedList<Row>(async () => ({ items, next: null }));
  await list.reload();
  items = rows("a", "b");
  await list.renew();
  expect(shown(list)).toBe("ab");
});

/** A server's list of the numbers from 1, and the list that reads it ten at a time by their page's number. */
function numbered(count: number) {
  const server = Array.from({ length: count }, (_, index) => ({ id: `${index + 1}` }));
  const asked: number[] = [];
  const load = numberedPages(s.object({ id: s.string }), 10, async ({ pageNumber, pageSize }, answer) => {
    asked.push(pageNumber);
    return answer.read({
      list: server.slice((pageNumber - 1) * pageSize, pageNumber * pageSize),
      count: server.length,
    });
  });
  return { server, asked, list: new PagedList<Row, number>(load) };
}

test.each([
  [{ count: 12, listCount: 1 }, 12],
  [{ listCount: 12 }, 12],
  [{ listCount: 0 }, undefined],
])("a page that comes with %o is of %s rows in all", async (counts, total) => {
  const page = numberedPages(s.object({ id: s.string }), 10, async (_, answer) =>
    answer.read({ list: rows("a"), ...counts }),
  );
  expect((await page()).total).toBe(total);
});

async function readToEnd(list: PagedList<Row, number>): Promise<void> {
  while (!list.state.ended) await list.more();
}

test("numbered pages skip nothing when rows have left, whether or not the server still has them", async () => {
  const { server, asked, list } = numbered(25);
  await list.reload();
  for (const id of ["2", "5"]) {
    list.remove(id);
    server.splice(
      server.findIndex((row) => row.id === id),
      1,
    );
  }
  list.remove("7"); // only from this list
  await readToEnd(list);
  const left = server.map(({ id }) => id).filter((id) => id !== "7");
  expect(list.state.items?.map(({ id }) => id)).toEqual(left);
  expect(asked).toEqual([1, 1, 2, 3]);

  await list.reload();
  list.remove("1");
  server.shift();
  server.splice(0, 3); // gone meanwhile, as a renewed first page shows
  await list.renew();
  await readToEnd(list);
  expect(list.state.items?.map(({ id }) => id)).toEqual(server.map(({ id }) => id));
  expect(list.state.total).toBe(server.length);
});

test("a list that opens in its middle goes on both ways, also around what is renewed", async () => {
  const all = rows("a", "b", "c", "d", "e", "f", "g", "h", "i");
  /** Three rows from a place on, or those before it. */
  const list = new PagedList<Row, { from: number } | { until: number }>(async (cursor = { from: 3 }) => {
    const from = "from" in cursor ? cursor.from : Math.max(0, cursor.until - 3);
    const until = Math.min(from + 3, all.length);
    return {
      items: all.slice(from, until),
      next: until < all.length ? { from: until } : null,
      earlier: from > 0 ? { until: from } : null,
    };
  });
  await list.reload();
  expect([shown(list), list.state.hasEarlier, list.state.ended]).toEqual(["def", true, false]);
  await Promise.all([list.moreAbove(), list.more()]);
  expect([shown(list), list.state.hasEarlier, list.state.ended]).toEqual(["abcdef", false, false]);
  await list.more();
  await list.renew();
  expect([shown(list), list.state.hasEarlier, list.state.ended]).toEqual(["abcdefghi", false, true]);
});

test("things without an id of their own are told apart by what their list is given", async () => {
  const gift = (from: string, amount: number) => ({ from, amount });
  const list = new PagedList(
    async () => ({ items: [gift("An", 5), gift("An", 7), gift("An", 5)], next: null }),
    ({ from, amount }) => `${from} ${amount}`,
  );
  await list.reload();
  list.putLast(gift("An", 5));
  expect(list.state.items).toEqual([gift("An", 7), gift("An", 5)]);
});
