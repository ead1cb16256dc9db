import { expect, test } from "vitest";
import { Records } from "./Records.ts";

interface Row {
  readonly id: string;
  readonly likes: number;
}

test("a change shows in every list that holds the record, and a removed one comes back by no late answer", () => {
  const rows = new Records<Row>();
  const inOneList = { id: "a", likes: 1 };
  const inAnother = { id: "a", likes: 1 };
  rows.keep([inOneList]);
  rows.keep([inAnother]);
  let told = 0;
  rows.watch("a", () => told++);
  rows.change("a", ({ likes }) => ({ likes: likes + 1 }));
  expect([rows.latest(inOneList), rows.latest(inAnother)]).toEqual([
    { id: "a", likes: 2 },
    { id: "a", likes: 2 },
  ]);

  rows.keepUnknown([inOneList]);
  expect(rows.latest(inOneList)?.likes).toBe(2);
  expect(told).toBe(1);

  rows.remove("a");
  rows.keep([inOneList]);
  rows.keepUnknown([inOneList]);
  expect(rows.latest(inOneList)).toBeUndefined();
});
