import { expect, test } from "vitest";
import { events } from "./events.ts";
import { EventModel } from "./records.ts";

test("a list that tells the last comment alone takes none from the event's page", () => {
  const createdUser = { id: "2", fullname: "Đức" };
  const comment = { id: "1", createdTime: "2027-01-01T08:00:00", createdUser, repliesTotal: 0, likeCount: 0 };
  const whole = EventModel.read({ id: "e", nbComment: 2, lastComments: [comment, { ...comment, id: "0" }] });
  const shown = () => events.get("e")!.lastComments.map(({ id }) => id);
  events.keepWhole(whole);
  expect(shown()).toEqual(["1", "0"]);
  events.keep([EventModel.read({ id: "e", nbComment: 2, lastComment: comment })]);
  expect(shown()).toEqual(["1", "0"]);
  events.keep([EventModel.read({ id: "e" })]);
  expect(shown()).toEqual([]);
});
