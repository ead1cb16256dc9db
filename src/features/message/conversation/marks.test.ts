/*
 * Checks the three pure helpers behind a conversation: which mark stands above each message, when
 * ready-made thanks are offered, and how the sentence on a thank-you card is split. Neither a
 * server nor a view model is involved. Messages are built by hand, oldest first, the order that
 * `marksOf` and `offersThanks` count on.
 */
import { expect, test } from "vitest";
import type { MessageDetail } from "../records.ts";
import { marksOf } from "./marks.ts";
import { offersThanks } from "./offersThanks.ts";
import { thanksParts } from "./thanksParts.ts";

/**
 * The creation time doubles as the id, so messages of equal time share an id; the helpers tested
 * here never read it.
 */
const written = (createdTime: string, sender: string, more: Partial<MessageDetail> = {}): MessageDetail => ({
  id: createdTime,
  createdTime,
  user: { id: sender, fullname: sender, followed: false, verified: false, blocked: false, incognito: false },
  nbMedia: 0,
  systemMessage: false,
  userLoginMessage: false,
  ...more,
});

test("a message tells its day once, and its time a quarter of an hour after the last one that did", () => {
  const messages = [
    written("2024-03-05T23:40:00", "lan"),
    written("2024-03-05T23:48:00", "lan"),
    written("2024-03-05T23:54:59", "quan"),
    written("2024-03-05T23:55:00", "quan"), // a quarter after the first, though a second after the last
    written("2024-03-06T00:05:00", "lan"),
    written("2024-03-06T00:10:00", "lan"), // a quarter after 23:55: the new day hasn't told the time anew
  ];
  // The third message comes 14:59 minutes after 23:40, a second short of a quarter, so only its
  // new sender marks it. At 00:05 just ten minutes have passed since 23:55, so "date" leaves the
  // remembered time alone and 00:10 gets "time".
  expect(marksOf(messages)).toEqual(["date", undefined, "sender", "time", "date", "time"]);
});

test("ready-made thanks are offered to whom the newest card is from, until one was sent", () => {
  const suggestions = [{ id: "1", content: "Cảm ơn bạn!" }];
  // `offersThanks` goes by `userLoginMessage` and not by the sender, so "lan" can stand on both
  // kinds of card.
  const card = (isMine: boolean) => written("2024-03-05", "lan", { systemMessage: true, userLoginMessage: isMine });
  const thanks = written("2024-03-05", "lan", { content: "Cảm ơn bạn!" });
  expect(offersThanks([card(true)], suggestions)).toBe(true);
  expect(offersThanks([card(true), thanks], suggestions)).toBe(false);
  // Only what follows the newest card is searched, so thanks for an earlier card don't count
  // against a new one.
  expect(offersThanks([card(true), thanks, card(true)], suggestions)).toBe(true);
  // The newest card decides alone: one that isn't the user's own hides the older one that is.
  expect(offersThanks([card(true), card(false)], suggestions)).toBe(false);
  expect(offersThanks([card(true)], [])).toBe(false);
});

test.each([
  ["Lan đã ủng hộ 200.000 đồng cho Quỹ", "Lan", "Đã ủng hộ ", "200.000 đồng", " cho Quỹ"],
  [
    "Hội cho và hộ trẻ em đã ủng hộ 5 đồng cho hộ nghèo",
    "Hội cho và hộ trẻ em",
    "Đã ủng hộ ",
    "5 đồng",
    " cho hộ nghèo",
  ],
  ["Chợ đã họp", undefined, undefined, undefined, undefined],
])("a thank-you card is taken apart: %s", (content, donor, before, amount, after) => {
  // A sentence that doesn't fit has no donor, so `donor &&` makes the expectation plain undefined.
  expect(thanksParts(content)).toEqual(donor && { donor, before, amount, after });
});
