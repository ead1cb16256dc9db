import { beforeEach, expect, test, vi } from "vitest";
import type { Fault } from "../../../../backend/switches.ts";
import { photoFile, signIn, startBackend, videoFile } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellMayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { MediaClient } from "../../media/MediaClient.ts";
import { createOnce } from "../publishing.ts";
import { handleCreatePost } from "./handleCreatePost.ts";
import { postVideoPostViewModelProvider } from "./PostVideoPostViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));
vi.mock(import("../../../widgets/dialogs/unsure.tsx"));
// Node draws no pictures.
vi.mock(import("../../media/pictures/pictures.ts"), async () => ({ getRatioImage: async () => 0.5625 }));

beforeEach(() => {
  vi.restoreAllMocks();
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const underWay = () => postVideoPostViewModelProvider.read().state.posts;
const publish = (content: string, written = {}) =>
  handleCreatePost({ video: videoFile(), cover: photoFile() }, { content, ...written }, createOnce("post"));
const published = ({ content }: World) => content.posts.filter(({ deleted }) => !deleted);

test("videos are published side by side, each with its cover, and take the place of their own cards", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { feed } = homeFeedViewModelProvider.read();
  await feed.renew();
  const both = [publish("Cầu"), publish("Đường")];
  expect(underWay().map(({ content }) => content)).toEqual(["Đường", "Cầu"]);
  await Promise.all(both);
  expect(underWay()).toEqual([]);
  const texts = feed.state.items!.slice(0, 2).map(({ post }) => post?.content);
  expect(new Set(texts)).toEqual(new Set(["Cầu", "Đường"]));
  const medias = [{ type: "VIDEO", ratio: "0.5625", urls: { large: { url: expect.stringContaining("uploads") } } }];
  expect(published(world).slice(0, 2)).toMatchObject([{ medias }, { medias }]);
  expect(showToastSuccessMessage).toHaveBeenCalledTimes(2);
});

test.each(["here", "on another device"])(
  "a video whose campaign is deleted %s meanwhile is published for none",
  async (where) => {
    await using world = await startBackend();
    await signIn(world, "quan");
    const campaign = world.content.campaigns.find(({ owner }) => owner.username === "quan")!;
    const donateTarget = await DonateClient.getDonateTarget(campaign.id);
    const publishing = publish("Cầu", { donateTarget });
    campaign.deleted = true;
    if (where === "here") campaigns.remove(campaign.id);
    expect(await publishing).toBe(true);
    expect(published(world)[0]).toMatchObject({ content: "Cầu", campaign: null });
  },
);

type Client = Record<string, (...request: unknown[]) => Promise<unknown>>;
const media = MediaClient as unknown as Client;

/** What asks the server, one after the other. */
const STEPS: [name: string, client: Client][] = [
  ["initMediaUpload", media],
  ["uploadInBackground", media],
  ["completeUploadMedia", media],
  ["createPost", PostClient as unknown as Client],
];

test.each(STEPS)("when %s fails, the user is told, and the card goes", async (name, client) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const before = published(world).length;
  vi.spyOn(client, name).mockRejectedValueOnce(new Error("refused"));
  expect(await publish("Cầu")).toBe(false);
  expect(underWay()).toEqual([]);
  expect(showFailure).toHaveBeenCalledOnce();
  expect(published(world)).toHaveLength(before);
});

test.each(STEPS)(
  "what is given up during %s isn't published, least of all as the next person's",
  async (name, client) => {
    await using world = await startBackend();
    const authors = (text: string) =>
      published(world).flatMap(({ content, owner }) => (content === text ? owner.username : []));
    const publishUntil = async (content: string, giveUp: () => unknown) => {
      await signIn(world, "quan");
      const ask = client[name]!;
      vi.spyOn(client, name).mockImplementationOnce(async (...request) => {
        const answer = ask(...request);
        answer.catch(() => {}); // read below
        await new Promise((resolve) => setTimeout(resolve));
        await giveUp();
        return answer;
      });
      const isSettled = await publish(content);
      expect(underWay()).toEqual([]);
      return isSettled;
    };
    const cancel = () => postVideoPostViewModelProvider.read().cancelPost(underWay()[0]!);
    expect(await publishUntil("cancelled", cancel)).toBe(true);
    const signOut = () => logoutLocal().then(() => signIn(world, "lan"));
    expect(await publishUntil("signed out", signOut)).toBe(name === "createPost");
    expect(authors("cancelled")).toEqual([]);
    // The server gets this one although its author has left.
    await vi.waitFor(() => expect(authors("signed out")).toEqual(name === "createPost" ? ["quan"] : []));
    expect(showFailure).not.toHaveBeenCalled();
  },
);

test.each<[when: string, faults: Fault[], left: number]>([
  ["late", [{ path: "post", method: "POST" }], 0],
  ["late, once others have answered it", [{ path: "post", method: "POST" }], 1],
  ["not at all", [{ path: "post", method: "POST", losesAnswer: true }], 1],
  [
    "late, and it can't be deleted",
    [
      { path: "post", method: "POST" },
      { path: "post/", method: "DELETE", status: 500 },
    ],
    1,
  ],
])(
  "what is given up while it is being created and answered %s is gone, or its author led there",
  async (when, faults, left) => {
    await using world = await startBackend();
    await signIn(world, "quan");
    const before = published(world).length;
    let arrive = () => {};
    const until = new Promise<void>((resolve) => (arrive = resolve));
    const [creation, ...others] = faults;
    world.switches.faults = [{ ...creation!, times: 1, until }, ...others];
    const publishing = publish("Cầu");
    await vi.waitUntil(() => world.switches.faults.length === others.length);
    postVideoPostViewModelProvider.read().cancelPost(underWay()[0]!);
    if (when.includes("others")) {
      const { getPost } = PostClient;
      vi.spyOn(PostClient, "getPost").mockImplementationOnce(async (id) => ({ ...(await getPost(id)), nbComment: 1 }));
    }
    arrive();
    expect([await publishing, published(world).length - before]).toEqual([true, left]);
    expect(tellMayHaveArrived).toHaveBeenCalledTimes(left);
    expect(showFailure).not.toHaveBeenCalled();
  },
);

test("who gives up a second try keeps what the first one has published, and is led there", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const before = published(world).length;
  const [files, once] = [{ video: videoFile(), cover: photoFile() }, createOnce("post")];
  world.switches.faults = [
    { path: "post", method: "POST", losesAnswer: true, times: 1 },
    { path: "feed/user", status: 500, times: 1 },
  ];
  expect(await handleCreatePost(files, { content: "Cầu" }, once)).toBe(false);
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "feed/user", until, times: 1 }];
  const publishing = handleCreatePost(files, { content: "Cầu" }, once);
  await vi.waitUntil(() => world.switches.faults.length === 0);
  postVideoPostViewModelProvider.read().cancelPost(underWay()[0]!);
  answer();
  expect([await publishing, published(world).length - before]).toEqual([true, 1]);
  expect(tellMayHaveArrived).toHaveBeenCalledExactlyOnceWith(expect.any(Function), expect.any(String));
});
