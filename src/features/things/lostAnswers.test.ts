import { beforeEach, expect, test, vi } from "vitest";
import { commentsOf } from "../../../backend/data/comments.ts";
import { photoFile, place, signIn, startBackend, videoFile } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { clearPreferences } from "../../core/preferences.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { CreateBackgroundPostViewModel } from "../composer/background/CreateBackgroundPostViewModel.ts";
import { CreateLinkPostViewModel } from "../composer/link/CreateLinkPostViewModel.ts";
import { MilestonePostEditorViewModel } from "../composer/milestone/MilestonePostEditorViewModel.ts";
import { NewPhotoPost } from "../composer/photos/NewPhotoPost.ts";
import { createOnce, type CreateOnce } from "../composer/publishing.ts";
import { handleCreatePost } from "../composer/video/handleCreatePost.ts";
import { CreateEventViewModel } from "../event/editor/CreateEventViewModel.ts";
import { AddCharityJourneyViewModel } from "../journey/editor/AddCharityJourneyViewModel.ts";
import { outboxProvider } from "../message/conversation/Outbox.ts";
import { MessageClient } from "../message/MessageClient.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { AddSituationViewModel } from "../situation/editor/AddSituationViewModel.ts";

vi.mock(import("../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
// Node draws no pictures.
vi.mock(import("../media/pictures/pictures.ts"), async (original) => ({
  ...(await original()),
  getRatioImage: async () => 0.5625,
  compressImage: async (file) => file,
}));

beforeEach(() => {
  vi.clearAllMocks();
  clearPreferences();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const category = { id: "category-1", name: "Xóa nghèo" };
const tomorrow = () => new Date(Date.now() + 86_400_000);

interface Written {
  /** What a tap on its button does, which tells whether its author sees it done. */
  readonly send: () => Promise<unknown>;
  /** For a form: what its author changes before the next tap, and what the server then has to hold. */
  readonly change?: () => void;
  readonly changed?: object;
}

interface Case {
  /** What makes it, and where the app looks for it. */
  readonly path: string;
  readonly list: string;
  readonly write: () => Written | Promise<Written>;
  /** All that are there of its kind. */
  readonly all: (world: World) => readonly unknown[];
}

const there = <Thing extends { readonly deleted?: boolean }>(things: readonly Thing[]) =>
  things.filter(({ deleted }) => !deleted);
const post = { path: "post", list: "feed/user", all: ({ content }: World) => there(content.posts) };
const comment = {
  path: "comment",
  list: "comment",
  all: ({ content }: World) =>
    commentsOf(content.campaigns.find(({ id }) => id === "c8")!).flatMap((each) => [each, ...each.replies]),
};
const message = {
  path: "message",
  list: "message",
  all: ({ rooms }: World) => rooms.flatMap(({ messages }) => messages),
};

async function thread(): Promise<CommentThread> {
  const opened = new CommentThread({ type: "TARGET", id: "c8" });
  await opened.list.reload();
  return opened;
}

const CASES: Readonly<Record<string, Case>> = {
  "post on a background": {
    ...post,
    write: () => {
      const model = new CreateBackgroundPostViewModel();
      model.change({ content: "Chào cả nhà" });
      const content = "Chào mọi người";
      return { send: () => model.save(), change: () => model.change({ content }), changed: { content } };
    },
  },
  "post with a link": {
    ...post,
    write: () => {
      const model = new CreateLinkPostViewModel();
      model.change({ link: { title: "Cầu mới", url: "https://example.org/bao/giu-rung" } });
      const content = "Đọc đi";
      return { send: () => model.save(), change: () => model.change({ content }), changed: { content } };
    },
  },
  "post of photos": {
    ...post,
    write: () => {
      const model = new NewPhotoPost();
      model.takePhotos([{ medium: { id: "a" }, file: photoFile() }]);
      const change = () => model.takePhotos([{ medium: { id: "b" }, file: photoFile() }]);
      return { send: () => model.publish(), change, changed: { medias: { length: 1 } } };
    },
  },
  "post of a video": {
    ...post,
    write: () => {
      const create = createOnce("post");
      const files = { video: videoFile(), cover: photoFile() };
      let content = "Cầu mới";
      const change = () => void (content = "Cầu xong");
      return { send: () => handleCreatePost(files, { content }, create), change, changed: { content: "Cầu xong" } };
    },
  },
  milestone: {
    path: "milestone",
    list: "feed/user",
    all: ({ content }) => there(content.milestones),
    write: () => {
      const model = new MilestonePostEditorViewModel();
      model.change({ cover: photoFile(), name: "Cây cầu đầu tiên", milestoneTime: new Date(), story: "Vui quá" });
      const name = "Cây cầu thứ hai";
      return { send: () => model.save(), change: () => model.change({ name }), changed: { name } };
    },
  },
  event: {
    path: "event/v1",
    list: "feed/user",
    all: ({ content }) => there(content.events),
    write: () => {
      const model = new CreateEventViewModel();
      const story = "Mời cả nhà";
      model.change({ cover: photoFile(), name: "Hội sách", startTime: tomorrow(), category, place, story });
      const name = "Hội làng";
      return { send: () => model.save(), change: () => model.change({ name }), changed: { name } };
    },
  },
  "stop of a journey": {
    path: "journey/create",
    list: "journey",
    all: ({ content }) => there(content.stops),
    write: () => {
      const model = new AddCharityJourneyViewModel("c1");
      model.form.change({ thumbnail: photoFile(), startDate: new Date(), title: "Đến bản", place });
      const description = "Đường trơn";
      const change = () => model.form.change({ description });
      return { send: () => model.save(), change, changed: { description } };
    },
  },
  "report of somebody in need": {
    path: "circumstance/v1",
    list: "circumstance/my-circumstance",
    all: ({ content }) => there(content.situations),
    write: () => {
      const model = new AddSituationViewModel();
      model.description.change({ thumbnail: photoFile(), title: "Nhà dột nát", category, images: [photoFile()] });
      const description = "Mái tranh đã mục.";
      model.information.change({ humanityName: "Lý A Sử", telephone: "0987654321", place, description });
      const title = "Nhà dột";
      return { send: () => model.save(), change: () => model.description.change({ title }), changed: { title } };
    },
  },
  comment: {
    ...comment,
    write: async () => {
      const [opened, composer] = [await thread(), new CommentComposer()];
      composer.write("Cố lên");
      const send = async () => {
        await composer.send(opened);
        return composer.state.text === "";
      };
      return { send };
    },
  },
  reply: {
    ...comment,
    write: async () => {
      const [opened, composer] = [await thread(), new CommentComposer()];
      composer.reply(opened.list.state.items![0]!);
      composer.write("Cố lên");
      const send = async () => {
        await composer.send(opened);
        return composer.state.text === "";
      };
      return { send };
    },
  },
  message: {
    ...message,
    write: () => {
      const outbox = outboxProvider.read();
      outbox.type("2", "Chào bạn");
      const send = async () => {
        outbox.sendTyped("2");
        await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
        return outbox.state.typed["2"] === "";
      };
      return { send };
    },
  },
  "message of photos": {
    ...message,
    write: () => {
      const outbox = outboxProvider.read();
      const send = async () => {
        const [failed] = outbox.state.uploading;
        if (failed) await outbox.sendAgain(failed);
        else await outbox.sendPhotos("2", [photoFile(), photoFile()]);
        return outbox.state.uploading.length === 0;
      };
      return { send };
    },
  },
};

async function begin(world: World): Promise<void> {
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
}

/** Nor can the app look at once. */
const lost = ({ path, list }: Case) => [
  { path, method: "POST", losesAnswer: true, times: 1 } as const,
  { path: list, method: "GET", status: 500, times: 1 } as const,
];

test.each(Object.entries(CASES))("a %s is there once, although its answer got lost", async (_, made) => {
  await using world = await startBackend();
  await begin(world);
  const { send } = await made.write();
  const before = made.all(world).length;
  world.switches.faults = lost(made);
  expect([Boolean(await send()), made.all(world).length]).toEqual([false, before + 1]);
  expect([Boolean(await send()), made.all(world).length]).toEqual([true, before + 1]);
});

/** What the server doesn't take twice, mostly as its photos were taken by the first. */
const REFUSED_TWICE = [
  "post of photos",
  "post of a video",
  "event",
  "stop of a journey",
  "report of somebody in need",
  "message of photos",
];

test.each(REFUSED_TWICE)("a %s counts as made although the browser sent it twice", async (name) => {
  await using world = await startBackend();
  await begin(world);
  const { path, all, write } = CASES[name]!;
  const { send } = await write();
  const before = all(world).length;
  world.switches.faults = [{ path, method: "POST", arrivesTwice: true, times: 1 }];
  expect([Boolean(await send()), all(world).length]).toEqual([true, before + 1]);
});

test("of two videos at a time, the one that was published isn't taken for the one that failed", async () => {
  await using world = await startBackend();
  await begin(world);
  const before = post.all(world).length;
  const publish = (create: CreateOnce<"post">) =>
    handleCreatePost({ video: videoFile(), cover: photoFile() }, { content: "" }, create);
  const first = publish(createOnce("post"));
  const createSecond = createOnce("post");
  const second = publish((create, ...search) => createSecond(() => first.then(create), ...search));
  await first;
  world.switches.faults = [{ path: "post", method: "POST", status: 500, times: 1 }];
  expect([await first, await second, post.all(world).length]).toEqual([true, false, before + 1]);
});

test("a video without words isn't taken for the photo that failed while it was published", async () => {
  await using world = await startBackend();
  await begin(world);
  const { send } = await CASES["post of photos"]!.write();
  world.switches.faults = [{ path: "post", method: "POST", status: 500, times: 1 }];
  expect(await send()).toBe(false);
  const { posts } = world.content;
  const video = posts.find(({ medias }) => medias[0]?.type === "VIDEO")!;
  posts.unshift({ ...video, id: "video", owner: world.person("nangam")!, content: null, created: Date.now() });
  expect([await send(), posts[0]]).toMatchObject([true, { medias: [{ type: "PHOTO" }] }]);
});

test("a photo that failed isn't taken for one from an editor that was given up when its answer got lost", async () => {
  await using world = await startBackend();
  await begin(world);
  const before = post.all(world).length;
  const photos = CASES["post of photos"]!;
  world.switches.faults = lost(photos);
  expect(await (await photos.write()).send()).toBe(false);
  const { send } = await photos.write();
  world.switches.faults = [{ path: "post", method: "POST", status: 500, times: 1 }];
  expect([await send(), post.all(world).length]).toEqual([false, before + 1]);
  expect([await send(), post.all(world).length]).toEqual([true, before + 2]);
});

const FORMS = Object.entries(CASES).filter(([, { list }]) => list !== "comment" && list !== "message");

/** Neither photos nor a video can come to a post that is there. */
const CANT_TAKE_IT = ["post of photos", "post of a video"];

test.each(FORMS)("a %s that is changed before another try is edited, or its author decides", async (name, made) => {
  await using world = await startBackend();
  await begin(world);
  const { send, change, changed } = await made.write();
  const before = made.all(world);
  const added = () => made.all(world).filter((each) => !before.includes(each));
  world.switches.faults = lost(made);
  await send();
  const [first] = added();
  change!();
  expect(await send()).toBeTruthy();
  if (CANT_TAKE_IT.includes(name)) {
    expect(ask).toHaveBeenCalledOnce();
    expect(added()).toHaveLength(2); // they wanted another one
    expect(added()).toContain(first);
  } else {
    expect(added()).toEqual([first]);
    expect(first).toMatchObject(changed!);
  }
});

test.each(["comment", "reply", "message"])("the same %s once more isn't taken for the one before", async (name) => {
  await using world = await startBackend();
  await begin(world);
  const { path, all, write } = CASES[name]!;
  const before = all(world).length;
  const { send } = await write();
  await send();
  const { send: sendAgain } = await write();
  world.switches.faults = [{ path, method: "POST", status: 500, times: 1 }];
  await sendAgain();
  expect(all(world)).toHaveLength(before + 1);
  await sendAgain();
  expect(all(world)).toHaveLength(before + 2);
});

test("of the same message written twice, only the one that has arrived leaves the text field", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const outbox = outboxProvider.read();
  const count = () => message.all(world).length;
  const before = count();
  world.switches.faults = [
    { path: "message", method: "POST", losesAnswer: true, times: 1 },
    { path: "message", method: "GET", status: 500, times: 1 },
  ];
  for (let time = 0; time < 2; time++) {
    outbox.type("2", "Alo");
    outbox.sendTyped("2");
  }
  await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
  expect([outbox.state.typed["2"], count()]).toEqual(["Alo\nAlo", before + 1]);

  // The conversation is read whenever the network or the app comes back.
  const { id } = await MessageClient.getRoomByUser("2");
  const { list } = await MessageClient.getMessage(id);
  for (let time = 0; time < 2; time++) outbox.learnArrived("2", list);
  expect(outbox.state.typed["2"]).toBe("Alo");
  outbox.sendTyped("2");
  await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
  expect([outbox.state.typed["2"], count()]).toEqual(["", before + 2]);
});

test("of two messages with as many photos each is known by its own", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const outbox = outboxProvider.read();
  const before = message.all(world).length;
  world.switches.faults = [{ path: "message", method: "POST", losesAnswer: true, times: 2 }];
  await Promise.all([outbox.sendPhotos("2", [photoFile()]), outbox.sendPhotos("2", [photoFile()])]);
  expect([outbox.state.uploading, message.all(world).length]).toEqual([[], before + 2]);
});
