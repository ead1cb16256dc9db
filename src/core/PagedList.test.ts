import { expect, test, vi } from "vitest";
import { PagedList, type Page } from "./PagedList.ts";

interface Row {
  readonly id: string;
}

const rows = (...ids: string[]): Row[] => ids.map((id) => ({ id }));
const shown = (list: PagedList<Row>) => list.state.items?.map((item) => item.id).join("");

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

test("a server that repeats a page forever ends the list", async () => {
  const list = new PagedList<Row>(async () => ({ items: rows("a"), next: "again" }));
  await list.reload();
  await list.more();
  expect(list.state.ended).toBe(true);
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
