import { createElement, type ReactElement, type ReactNode } from "react";
import { expect, test } from "vitest";
import { RowDrawer } from "./drawRows.tsx";

interface Item {
  readonly id: string;
}

const keyOf = ({ id }: Item) => id;
const [a, b, c, d, e] = ["a", "b", "c", "d", "e"].map((id) => ({ id })) as [Item, Item, Item, Item, Item];

/** An item between its neighbours. */
const drawItem = ({ id }: Item, index: number, items: readonly Item[]) =>
  createElement("p", {}, `${items[index - 1]?.id ?? ""}<${id}>${items[index + 1]?.id ?? ""}`);

const textOf = (node: ReactNode): string => {
  if (typeof node === "string") return node;
  const { children } = (node as ReactElement<{ children: ReactNode }>).props;
  return Array.isArray(children) ? children.map(textOf).join(" ") : textOf(children);
};

test.each([
  { change: "more below", changed: [a, b, c, d, e] },
  { change: "fewer below", changed: [a, b] },
  { change: "one gone from among them", changed: [a, c, d] },
  { change: "one more above", changed: [e, a, b, c, d] },
  { change: "nothing left", changed: [] },
])("rows of a list that has changed are those of a new one: $change", ({ changed }) => {
  for (const columns of [1, 2, 3]) {
    for (const newAbove of [-1, 0, 1]) {
      const between = (above: number) => (above % 2 === 0 ? [`after ${above}`, `and ${above}`] : []);
      const rules = { columns, between, newAbove, keyOf, drawItem };
      const texts = (...lists: readonly (readonly Item[])[]) => {
        const drawer = new RowDrawer(rules);
        return lists.map((items) => drawer.draw(items).map(({ first, draw }) => `${first} ${textOf(draw())}`)).at(-1);
      };
      expect(texts([a, b, c, d], changed)).toEqual(texts(changed));
    }
  }
});

test("a further page leaves the rows above it alone", () => {
  const drawer = new RowDrawer({ columns: 1, between: undefined, newAbove: 0, keyOf, drawItem });
  const before = drawer.draw([a, b, c]);
  const after = drawer.draw([a, b, c, d]);
  expect(after.map((row, at) => row === before[at])).toEqual([true, true, false, false]);
});
