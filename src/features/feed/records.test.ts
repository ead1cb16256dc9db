import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import { CompanionList } from "../companion/records.ts";
import { CharityJourneyList } from "../journey/records.ts";
import { ListFeed } from "./records.ts";

const UNREADABLE = "hôm qua";

/** The same value with each of its times spoilt, one at a time. */
function* spoilt(value: unknown): Generator {
  if (typeof value !== "object" || value === null) return;
  for (const [key, part] of Object.entries(value)) {
    const put = (changed: unknown) =>
      Array.isArray(value) ? value.with(Number(key), changed) : { ...value, [key]: changed };
    if (/(Time|Date)$/.test(key) && typeof part === "string" && part !== "") yield put(UNREADABLE);
    for (const changed of spoilt(part)) yield put(changed);
  }
}

test.each([
  ["the home feed", "/api/frontend/feed/v2?pageSize=20&video=1", ListFeed],
  ["a campaign's companions", "/api/frontend/companion/c1/list?pageSize=3&pageNumber=1", CompanionList],
  ["a campaign's journey", "/api/frontend/journey?donateTargetId=c1&pageSize=3&pageNumber=1", CharityJourneyList],
] as const)("one unreadable time in %s takes away only what it belongs to", async (_, path, Answer) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "lan");
  const answer = await http.get(path, { answer: s.object({ list: s.array(s.unknown) }) });
  const whole = Answer.read(answer).list.length;
  expect(whole).toBeGreaterThan(1);

  let times = 0;
  for (const changed of spoilt(answer)) {
    times++;
    const read = Answer.read(changed);
    expect(JSON.stringify(read)).not.toContain(UNREADABLE);
    expect(read.list.length).toBeGreaterThanOrEqual(whole - 1);
  }
  expect(times).toBeGreaterThan(whole);
});
