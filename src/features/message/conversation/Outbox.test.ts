import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { sendMessage } from "../../../../backend/rooms.ts";
import type { Fault } from "../../../../backend/switches.ts";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { DetailMessageViewModel } from "./DetailMessageViewModel.ts";
import { outboxProvider } from "./Outbox.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));
// Node draws no pictures.
vi.mock(import("../../media/pictures/pictures.ts"), async (original) => ({
  ...(await original()),
  getRatioImage: async () => 0.5625,
  compressImage: async (file) => file,
}));

beforeEach(() => {
  vi.clearAllMocks();
  vi.stubGlobal("addEventListener", vi.fn());
  vi.stubGlobal("document", { hidden: false, addEventListener: vi.fn(), removeEventListener: vi.fn() });
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** Closes the conversations that a test has opened. */
const leaves: (() => void)[] = [];
afterEach(() => {
  for (const leave of leaves.splice(0)) leave();
});

/** Lan signs in, perhaps once more, and opens the conversation with Quân. */
async function open(world: World) {
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const model = new DetailMessageViewModel({ userId: "2" });
  leaves.push(model.listen(() => true));
  await model.list.reload();
  return model;
}

const sent = ({ rooms }: World) => rooms.find(({ id }) => id === "room-1-2")!.messages;

/** The server gets a message, its answer is lost, and so is the first look for it. */
const lost = (): Fault[] => [
  { path: "message", method: "POST", losesAnswer: true, times: 1 },
  { path: "message/get-room", status: 504, times: 1 },
];

function sendText(text: string): void {
  outboxProvider.read().type("2", text);
  outboxProvider.read().sendTyped("2");
}

const kinds = {
  text: {
    send: () => sendText("Em tới nơi rồi"),
    again: () => outboxProvider.read().sendTyped("2"),
  },
  photo: {
    send: () => void outboxProvider.read().sendPhotos("2", [photoFile()]),
    again: () => {
      const outbox = outboxProvider.read();
      for (const photo of outbox.state.uploading) void outbox.sendAgain(photo);
    },
  },
};

const isIdle = () => {
  const { sending, uploading } = outboxProvider.read().state;
  return sending.length + uploading.length === 0;
};

test.each([
  ["text", "lost"],
  ["text", "on its way"],
  ["text", "refused"],
  ["photo", "lost"],
  ["photo", "on its way"],
  ["photo", "refused"],
] as const)("a %s that is %s when the sign-in ends gets there once after the next one", async (kind, state) => {
  await using world = await startBackend();
  await open(world);
  const before = sent(world).length;
  let arrive = () => {};
  const until = new Promise<void>((resolve) => (arrive = resolve));
  const waits: Fault = { path: "message", method: "POST", until, times: 1 };
  world.switches.faults = state === "lost" ? lost() : [state === "refused" ? { ...waits, status: 401 } : waits];
  kinds[kind].send();
  if (state === "lost") await vi.waitUntil(() => vi.mocked(showFailure).mock.calls.length > 0);
  else await vi.waitUntil(() => world.switches.faults.length === 0);

  await signIn(world, "lan");
  arrive();
  if (state !== "refused") await vi.waitUntil(() => sent(world).length > before);
  await open(world);
  kinds[kind].again();
  await vi.waitUntil(isIdle);
  expect(sent(world)).toHaveLength(before + 1);
});

test("a text that was tried again later, and arrives as the sign-in ends, leaves the text field", async () => {
  await using world = await startBackend();
  await open(world);
  let arrive = () => {};
  const until = new Promise<void>((resolve) => (arrive = resolve));
  world.switches.faults = [
    { path: "message", method: "POST", status: 504, times: 1 },
    { path: "message", method: "POST", until, times: 1 },
  ];
  sendText("Em tới nơi rồi");
  await vi.waitUntil(() => outboxProvider.read().state.typed["2"] !== "");
  const later = Date.now() + 300_000;
  using _clock = vi.spyOn(Date, "now").mockReturnValue(later);
  outboxProvider.read().sendTyped("2");
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const before = sent(world).length;
  await signIn(world, "lan");
  arrive();
  await vi.waitUntil(() => sent(world).length > before);
  await open(world);
  await vi.waitUntil(() => outboxProvider.read().state.typed["2"] === "");
});

test("a text that a slow server takes after the conversation has looked for it is sent once", async () => {
  await using world = await startBackend();
  const model = await open(world);
  const outbox = outboxProvider.read();
  const before = sent(world).length;
  world.switches.faults = [{ path: "message", method: "POST", status: 504, times: 1 }];
  sendText("Em tới nơi rồi");
  await vi.waitUntil(() => outbox.state.typed["2"] !== "");
  await model.list.renew();
  sendMessage(world, { from: world.person("lan")!, to: world.person("quan")!, content: "Em tới nơi rồi" });
  outbox.sendTyped("2");
  await vi.waitUntil(isIdle);
  expect([sent(world).length, outbox.state.typed["2"]]).toEqual([before + 1, ""]);
});

test("what has arrived although its answer got lost shows once, also when its sender has given it up", async () => {
  await using world = await startBackend();
  const model = await open(world);
  const outbox = outboxProvider.read();
  const isShown = () => model.list.state.items?.at(-1)?.id === sent(world).at(-1)!.id;
  for (const isGivenUp of [false, true]) {
    world.switches.faults = lost();
    await outbox.sendPhotos("2", [photoFile()]);
    expect([outbox.state.uploading.length, isShown()]).toEqual([1, false]);
    if (isGivenUp) outbox.giveUp(outbox.state.uploading[0]!);
    await vi.waitUntil(isShown);
    expect(outbox.state.uploading).toEqual([]);
  }

  // The conversation may bring it before that is known.
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "message", method: "POST", status: 504, until, times: 1 }];
  sendText("Em tới nơi rồi");
  sendMessage(world, { from: world.person("lan")!, to: world.person("quan")!, content: "Em tới nơi rồi" });
  await model.list.renew();
  expect(outbox.state.sending).toMatchObject([{ arrived: { id: sent(world).at(-1)!.id } }]);
  world.switches.faults = [{ path: "message/get-room", status: 504 }];
  vi.mocked(showFailure).mockClear();
  answer();
  await vi.waitUntil(isIdle);
  expect([outbox.state.typed["2"], vi.mocked(showFailure).mock.calls]).toEqual(["", []]);
});
