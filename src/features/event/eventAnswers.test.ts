import { expect, test, vi } from "vitest";
import { answersTo } from "../../../backend/data/events.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { leaveFeeds } from "../things/feedObjects.ts";
import type { EventResType } from "./enumerations.ts";
import { answerEvent, clickFollowEvent } from "./eventAnswers.tsx";
import { EventClient } from "./EventClient.ts";
import { events } from "./events.ts";
import { EventModel } from "./records.ts";

test("each answer moves the user between followers and participants, and a refused one moves nobody", async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await using world = await startBackend();
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  world.switches.faults = [
    { path: "event/e/", losesAnswer: true, times: 1 },
    { path: "event/e/", status: 200, body: {} },
  ];
  events.keep([EventModel.read({ id: "e", followsTotal: 5, nbParticipate: 2, follows: [] })]);

  const after = async (answer: EventResType) => {
    await answerEvent(events.get("e")!, answer);
    const { status, followed, follows, followsTotal, nbParticipate } = events.get("e")!;
    return [status, followed, follows?.map((each) => each.userId), followsTotal, nbParticipate];
  };
  expect(await after("FOLLOW")).toEqual(["FOLLOW", true, ["1"], 6, 2]);
  expect(await after("WILL_PARTICIPATE")).toEqual(["WILL_PARTICIPATE", true, [], 5, 3]);
  expect(await after("FOLLOW")).toEqual(["FOLLOW", true, ["1"], 6, 2]);
  expect(await after("NOT_PARTICIPATE")).toEqual([null, false, [], 5, 2]);
  await after("WILL_PARTICIPATE");
  expect(await after("NOT_PARTICIPATE")).toEqual([null, false, [], 5, 2]);

  const leaving = vi.fn();
  const stop = leaveFeeds.sub(leaving);
  for (const [error_code, leaves] of [
    ["event-ended", 0],
    ["invalid-event-id", 1], // its organiser has deleted it
  ] as const) {
    world.switches.faults = [
      { path: "event/e/", status: 400, body: { code: 400, error_code } },
      { path: "event/e", status: 500 },
    ];
    expect(await after("FOLLOW")).toEqual([null, false, [], 5, 2]);
    expect(leaving).toHaveBeenCalledTimes(leaves);
  }
  stop();
});

test("who follows an event from an older list still takes part, as they have said on another phone", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const event = world.content.events.find(({ owner, end, start }) => owner.id !== "1" && (end ?? start) > Date.now())!;
  events.keepWhole(await EventClient.eventDetail(event.id));
  const answers = answersTo(event).set("1", "WILL_PARTICIPATE");
  await clickFollowEvent(events.get(event.id)!);
  expect([answers.get("1"), events.get(event.id)!.status]).toEqual(["WILL_PARTICIPATE", "WILL_PARTICIPATE"]);
  await answerEvent(events.get(event.id)!, "FOLLOW"); // as they choose now
  expect([answers.get("1"), events.get(event.id)!.status]).toEqual(["FOLLOW", "FOLLOW"]);
});
