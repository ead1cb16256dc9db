import { beforeEach, expect, test, vi } from "vitest";
import { commentsOf } from "../../../backend/data/comments.ts";
import { photoFile, place, signIn, startBackend, videoFile } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { clearPreferences } from "../../core/preferences.ts";
import { t } from "../../core/texts.ts";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { CreateBackgroundPostViewModel } from "../composer/background/CreateBackgroundPostViewModel.ts";
import { CreateLinkPostViewModel } from "../composer/link/CreateLinkPostViewModel.ts";
import { MilestonePostEditorViewModel } from "../composer/milestone/MilestonePostEditorViewModel.ts";
import { NewPhotoPost } from "../composer/photos/NewPhotoPost.ts";
import { createOnce } from "../composer/publishing.ts";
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

interface Case {
  /** What makes it, and where the app looks for it. */
  readonly path: string;
  readonly list: string;
  /** Prepares it, and gives what a tap on its button does, which tells whether its author sees it done. */
  readonly write: () => (() => Promise<unknown>) | Promise<() => Promise<unknown>>;
  readonly count: (world: World) => number;
}

const post = { path: "post", list: "feed/user", count: ({ content }: World) => content.posts.length };
const comment = {
  path: "comment",
  list: "comment",
  count: ({ content }: World) => {
    const all = commentsOf(content.campaigns.find(({ id }) => id === "c8")!);
    return all.length + all.reduce((sum, { replies }) => sum + replies.length, 0);
  },
};
const message = {
  path: "message",
  list: "message",
  count: ({ rooms }: World) => rooms.reduce((sum, { messages }) => sum + messages.length, 0),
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
      return () => model.save();
    },
  },
  "post with a link": {
    ...post,
    write: () => {
      const model = new CreateLinkPostViewModel();
      model.change({ link: { title: "Cầu mới", url: "https://example.org/bao/giu-rung" } });
      return () => model.save();
    },
  },
  "post of photos": {
    ...post,
    write: () => {
      const model = new NewPhotoPost();
      model.takePhotos([{ medium: { id: "a" }, file: photoFile() }]);
      return () => model.publish();
    },
  },
  "post of a video": {
    ...post,
    write: () => {
      const create = createOnce("post");
      return () => handleCreatePost({ video: videoFile(), cover: photoFile() }, { content: "Cầu mới" }, create);
    },
  },
  milestone: {
    path: "milestone",
    list: "feed/user",
    count: ({ content }) => content.milestones.length,
    write: () => {
      const model = new MilestonePostEditorViewModel();
      model.change({ cover: photoFile(), name: "Cây cầu đầu tiên", milestoneTime: new Date(), story: "Vui quá" });
      return () => model.save();
    },
  },
  event: {
    path: "event/v1",
    list: "feed/user",
    count: ({ content }) => content.events.length,
    write: () => {
      const model = new CreateEventViewModel();
      const story = "Mời cả nhà";
      model.change({ cover: photoFile(), name: "Hội sách", startTime: tomorrow(), category, place, story });
      return () => model.save();
    },
  },
  "stop of a journey": {
    path: "journey/create",
    list: "journey",
    count: ({ content }) => content.stops.length,
    write: () => {
      const model = new AddCharityJourneyViewModel("c1");
      model.form.change({ thumbnail: photoFile(), startDate: new Date(), title: "Đến bản", place });
      return () => model.save();
    },
  },
  "report of somebody in need": {
    path: "circumstance/v1",
    list: "circumstance/my-circumstance",
    count: ({ content }) => content.situations.length,
    write: () => {
      const model = new AddSituationViewModel();
      model.description.change({ thumbnail: photoFile(), title: "Nhà dột nát", category, images: [photoFile()] });
      const description = "Mái tranh đã mục.";
      model.information.change({ humanityName: "Lý A Sử", telephone: "0987654321", place, description });
      return () => model.save();
    },
  },
  comment: {
    ...comment,
    write: async () => {
      const [opened, composer] = [await thread(), new CommentComposer()];
      composer.write("Cố lên");
      return async () => {
        await composer.send(opened);
        return composer.state.text === "";
      };
    },
  },
  reply: {
    ...comment,
    write: async () => {
      const [opened, composer] = [await thread(), new CommentComposer()];
      composer.reply(opened.list.state.items![0]!);
      composer.write("Cố lên");
      return async () => {
        await composer.send(opened);
        return composer.state.text === "";
      };
    },
  },
  message: {
    ...message,
    write: () => {
      const outbox = outboxProvider.read();
      outbox.type("2", "Chào bạn");
      return async () => {
        outbox.sendTyped("2");
        await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
        return outbox.state.typed["2"] === "";
      };
    },
  },
  "message of photos": {
    ...message,
    write: () => {
      const outbox = outboxProvider.read();
      return async () => {
        const [failed] = outbox.state.uploading;
        if (failed) await outbox.sendAgain(failed);
        else await outbox.sendPhotos("2", [photoFile(), photoFile()]);
        return outbox.state.uploading.length === 0;
      };
    },
  },
};

test.each(Object.entries(CASES))("a %s is there once, although its answer got lost", async (_, made) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const send = await made.write();
  const before = made.count(world);
  world.switches.faults = [
    { path: made.path, method: "POST", losesAnswer: true, times: 1 },
    { path: made.list, method: "GET", status: 500, times: 1 }, // nor can the app look at once
  ];
  expect([Boolean(await send()), made.count(world)]).toEqual([false, before + 1]);
  expect([Boolean(await send()), made.count(world)]).toEqual([true, before + 1]);
});

test.each(["comment", "reply", "message"])("the same %s once more isn't taken for the one before", async (name) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const { path, count, write } = CASES[name]!;
  const before = count(world);
  await (
    await write()
  )();
  const sendAgain = await write();
  world.switches.faults = [{ path, method: "POST", status: 500, times: 1 }];
  await sendAgain();
  expect(count(world)).toBe(before + 1);
  await sendAgain();
  expect(count(world)).toBe(before + 2);
});

test("of the same message written twice, only the one that has arrived leaves the text field", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const outbox = outboxProvider.read();
  const { count } = message;
  const before = count(world);
  world.switches.faults = [
    { path: "message", method: "POST", losesAnswer: true, times: 1 },
    { path: "message", method: "GET", status: 500, times: 1 },
  ];
  for (let time = 0; time < 2; time++) {
    outbox.type("2", "Alo");
    outbox.sendTyped("2");
  }
  await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
  expect([outbox.state.typed["2"], count(world)]).toEqual(["Alo\nAlo", before + 1]);

  // The conversation is read whenever the network or the app comes back.
  const { id } = await MessageClient.getRoomByUser("2");
  const { list } = await MessageClient.getMessage(id);
  for (let time = 0; time < 2; time++) outbox.learnArrived("2", list);
  expect(outbox.state.typed["2"]).toBe("Alo");
  outbox.sendTyped("2");
  await vi.waitUntil(() => outbox.state.sendingTo.length === 0);
  expect([outbox.state.typed["2"], count(world)]).toEqual(["", before + 2]);
});

test("of two messages with as many photos nothing tells which has arrived, so their sender is told that they may have", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const outbox = outboxProvider.read();
  world.switches.faults = [{ path: "message", method: "POST", losesAnswer: true, times: 2 }];
  await Promise.all([outbox.sendPhotos("2", [photoFile()]), outbox.sendPhotos("2", [photoFile()])]);
  expect(outbox.state.uploading).toMatchObject([{ hasFailed: true }, { hasFailed: true }]);
  expect(showFailure).toHaveBeenCalledTimes(2);
  expect(showFailure).toHaveBeenCalledWith(expect.anything(), t("message.photos-may-have-arrived"));
});
