/*
 * Checks that something a user sends is made once even when the answer to its request gets lost,
 * and that it isn't mixed up with the like of it from an earlier send or another phone. `CASES`
 * describes each kind of thing, and most tests run over those kinds or a filtered part of them. A
 * test starts a backend, signs in with `begin`, takes a `watch` before anything is made, writes a
 * draft, sets faults on `world.switches`, and then taps through `outcome`. That result is compared
 * together with what `watch` has counted on the server, because a right message with a wrong count
 * is still a failure. The mocks of `ask` and `showFailure` are shared by all tests and stand for
 * the author's decision and for what they read.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { commentsOf } from "../../../backend/data/comments.ts";
import { BACKGROUNDS } from "../../../backend/data/posts.ts";
import type { Spending } from "../../../backend/data/spendings.ts";
import type { Fault } from "../../../backend/switches.ts";
import { photoFile, place, signIn, startBackend, videoFile } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { clearPreferences } from "../../core/preferences.ts";
import { HttpFailure, UnsureException } from "../../core/server/failures.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { mayHaveArrived } from "../../widgets/dialogs/unsure.tsx";
import { AuthClient } from "../account/AuthClient.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { CommentComposer, isValidShowIconSend } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { CreateBackgroundPostViewModel } from "../composer/background/CreateBackgroundPostViewModel.ts";
import { CreateLinkPostViewModel } from "../composer/link/CreateLinkPostViewModel.ts";
import { MilestonePostEditorViewModel } from "../composer/milestone/MilestonePostEditorViewModel.ts";
import { NewPhotoPost } from "../composer/photos/NewPhotoPost.ts";
import { createOnce } from "../composer/publishing.ts";
import { handleCreatePost } from "../composer/video/handleCreatePost.ts";
import { CreateEventViewModel } from "../event/editor/CreateEventViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import { AddCharityJourneyViewModel } from "../journey/editor/AddCharityJourneyViewModel.ts";
import { MediaClient } from "../media/MediaClient.ts";
import { outboxProvider } from "../message/conversation/Outbox.ts";
import { MessageClient } from "../message/MessageClient.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { ReportDraft } from "../report/editor/ReportDraft.ts";
import { AddSituationViewModel } from "../situation/editor/AddSituationViewModel.ts";

// Without a factory every export becomes a recording stub that returns undefined. `outcome`
// depends on this: it reads the failure from the last call of `showFailure`.
vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
// Only `ask` is replaced. The other dialogs stay real, since some tests look at what the navigator
// has on top.
vi.mock(import("../../widgets/dialogs/dialogs.tsx"), async (original) => ({ ...(await original()), ask: vi.fn() }));
// Node draws no pictures.
vi.mock(import("../media/pictures/pictures.ts"), async (original) => ({
  ...(await original()),
  getRatioImage: async () => 0.5625,
  compressImage: async (file) => file,
}));

// `clearAllMocks` forgets calls but keeps implementations, so `decide(true)` is needed as well: it
// resets `ask` and drops an answer that an earlier test has left. By default the author says that
// what was found is theirs.
beforeEach(() => {
  vi.clearAllMocks();
  decide(true);
  clearPreferences();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const category = { id: "category-1", name: "Xóa nghèo" };
const tomorrow = () => new Date(Date.now() + 86_400_000);

/**
 * One draft with the taps on it. `send`, `change` and `tellApart` close over the same model, so
 * sending after a change is a second try of the same draft and not a new one. That is what lets
 * the model remember its first try.
 */
interface Written {
  /** What a tap on its button does, which tells whether its author sees it done. */
  readonly send: () => Promise<unknown>;
  /** What its author changes before the next tap, and what the server then has to hold. */
  readonly change?: () => void;
  /**
   * Compared with `toMatchObject`, so it names only the fields that matter. `{ medias: { length: 1
   * } }` checks the number of photos and nothing else about them.
   */
  readonly changed?: object;
  /** Makes it another one that is called the same. */
  readonly tellApart?: () => void;
}

/**
 * The flags decide both which tests a kind takes part in and what is expected of it there. One
 * that is left out counts as false, so a new kind without flags is expected to be found by its
 * words and to be edited when its author changes it.
 */
interface Case {
  /** What makes it, and where the app looks for it. */
  readonly path: string;
  /**
   * `spoil` fails the first GET of this path, unless told that the author can look. A wrong path
   * here would let the look succeed, and tests that expect "unsure" would read "done".
   */
  readonly list: string;
  readonly write: (world: World) => Written | Promise<Written>;
  /** All that are there of its kind. */
  readonly all: (world: World) => readonly { created: number }[];
  /** Nothing tells it from another one of its kind. */
  readonly isLikeAny?: boolean;
  /** Its photos tell whose it is. Otherwise another phone may have said the same. */
  readonly isCertain?: boolean;
  /** Asked once more, the server says that it has these photos already, or that such a thing is there. */
  readonly isRefusedTwice?: boolean;
  /** Nor does it take another one that is called the same. */
  readonly isUnique?: boolean;
  /** What becomes of a change after a first try has arrived. Otherwise that one is edited. */
  readonly whenChanged?: "the first one shows" | "there is another one";
}

/**
 * What is deleted stays in the backend's lists with a mark, so it has to be left out before
 * counting.
 */
const there = <Thing extends { readonly deleted?: boolean }>(things: readonly Thing[]) =>
  things.filter(({ deleted }) => !deleted);
const post = { path: "post", list: "feed/user", all: ({ content }: World) => there(content.posts) };
const comment = {
  path: "comment",
  list: "comment",
  // Replies hang below their comment and are flattened into the same list, so a reply counts as
  // one more just as a comment does. The campaign has to be the one whose thread `writeComment`
  // opens.
  all: ({ content }: World) =>
    commentsOf(content.campaigns.find(({ id }) => id === "c8")!).flatMap((each) => [each, ...each.replies]),
  whenChanged: "there is another one",
} as const;
const message = {
  path: "message",
  list: "message",
  all: ({ rooms }: World) => rooms.flatMap(({ messages }) => messages),
  whenChanged: "there is another one",
} as const;
const stop = {
  path: "journey/create",
  list: "journey",
  all: ({ content }: World) => there(content.stops),
  isRefusedTwice: true,
};

/** Its author is asked whether the one that was found is theirs: false asks for another one. */
const decide = (isTheirs: boolean) => vi.mocked(ask).mockReset().mockResolvedValue(isTheirs);

/**
 * Two photos, "a" and "b", are picked before the first try. With `writeAbout` as the change, "a"
 * is taken out again and one remains, which is the `length: 1` of `WRITTEN_ABOUT`.
 */
function photos(change: (post: NewPhotoPost) => void, changed: object): Written {
  const model = new NewPhotoPost();
  model.takePhotos(["a", "b"].map((id) => ({ medium: { id }, file: photoFile() })));
  return { send: () => model.publish(), change: () => change(model), changed };
}
const writeAbout = (model: NewPhotoPost) => {
  model.onTextChange("Sáng nay");
  model.handleRemoveSelect("a");
};
const WRITTEN_ABOUT = { content: "Sáng nay", medias: { length: 1 } };

/**
 * The stop starts today at `place`. `tellApart` moves both its day and its position but keeps the
 * title, so two drafts can share a name and still be different stops.
 */
function stopAt(change: object, changed: object): Written {
  const model = new AddCharityJourneyViewModel("c1");
  model.form.change({ thumbnail: photoFile(), startDate: new Date(), title: "Đến bản", place });
  const elsewhere = { ...place, position: { lat: 22.5, lng: 102.8 } };
  const tellApart = () => model.form.change({ startDate: tomorrow(), place: elsewhere });
  return { send: () => model.save(), change: () => model.form.change(change), changed, tellApart };
}

/**
 * The thread is loaded before `write` runs, because a reply needs a comment from its list to
 * answer to.
 */
async function writeComment(write: (composer: CommentComposer, thread: CommentThread) => void): Promise<Written> {
  const [thread, composer] = [new CommentThread({ type: "TARGET", id: "c8" }), new CommentComposer()];
  await thread.list.reload();
  write(composer, thread);
  // Whether it was sent is read from the composer: once there is nothing left in it that could be
  // sent, the comment has gone out. After a failure the text or photo is still there, and this
  // gives false.
  const send = async () => {
    await composer.send(thread);
    return !isValidShowIconSend(composer.state);
  };
  return { send, change: () => composer.write("Cố lên nhé"), changed: { text: "Cố lên nhé" } };
}

/**
 * The keys fill the `%s` of the test titles, and some tests look a case up by them, so renaming
 * one means changing those lists too. Models are built inside `write`, not here, so that two calls
 * give two separate drafts, as two phones would have.
 */
const CASES: Readonly<Record<string, Case>> = {
  "post on a background": {
    ...post,
    write: () => {
      const model = new CreateBackgroundPostViewModel();
      const [background, other] = BACKGROUNDS;
      model.change({ content: "Chào cả nhà", background: background! });
      const content = "Chào mọi người";
      const tellApart = () => model.change({ background: other! });
      return { send: () => model.save(), change: () => model.change({ content }), changed: { content }, tellApart };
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
  "post of photos": { ...post, isRefusedTwice: true, isCertain: true, write: () => photos(writeAbout, WRITTEN_ABOUT) },
  "post that gets another photo": {
    ...post,
    isCertain: true,
    whenChanged: "the first one shows",
    write: () => {
      // The changed post is expected to have 3 photos, where adding "c", "d" and "e" to "a" and
      // "b" would make 5.
      const more = ["c", "d", "e"].map((id) => ({ medium: { id }, file: photoFile() }));
      return photos((model) => model.takePhotos(more), { medias: { length: 3 } });
    },
  },
  "post of photos that got no ids": {
    ...post,
    isLikeAny: true,
    isRefusedTwice: true,
    // The switch belongs to the world of this run and has to be off before the first upload. With
    // no ids to compare, the photos can't tell whose post it is, hence `isLikeAny` in place of
    // `isCertain`.
    write: ({ switches }) => {
      switches.namesFiles = false;
      return photos(writeAbout, WRITTEN_ABOUT);
    },
  },
  "post of a video": {
    ...post,
    isRefusedTwice: true,
    isCertain: true,
    write: () => {
      // Made once per draft and not inside `send`, so that the second tap shares it with the
      // first. `content` is likewise read at each tap, which is how a change gets into the next
      // try.
      const create = createOnce("post");
      const files = { video: videoFile(), cover: photoFile() };
      let content = "";
      const send = () => handleCreatePost(files, { content }, create);
      return { send, change: () => void (content = "Cầu mới"), changed: { content: "Cầu mới" } };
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
      const tellApart = () => model.change({ milestoneTime: tomorrow() });
      return { send: () => model.save(), change: () => model.change({ name }), changed: { name }, tellApart };
    },
  },
  event: {
    path: "event/v1",
    list: "feed/user",
    all: ({ content }) => there(content.events),
    isRefusedTwice: true,
    write: () => {
      const model = new CreateEventViewModel();
      const story = "Mời cả nhà";
      model.change({ cover: photoFile(), name: "Hội sách", startTime: tomorrow(), category, place, story });
      const name = "Hội làng";
      // The draft starts one day ahead and this one two days ahead, so the names agree and the
      // times don't.
      const tellApart = () => model.change({ startTime: new Date(Date.now() + 2 * 86_400_000) });
      return { send: () => model.save(), change: () => model.change({ name }), changed: { name }, tellApart };
    },
  },
  "stop of a journey": { ...stop, write: () => stopAt({ description: "Đường trơn" }, { description: "Đường trơn" }) },
  "stop that is moved": {
    ...stop,
    whenChanged: "the first one shows",
    // The form nests the position, while the backend keeps `lat` directly on the place. That is
    // why the expected object has another shape than the change.
    write: () => stopAt({ place: { ...place, position: { lat: 22.4, lng: 102.7 } } }, { place: { lat: 22.4 } }),
  },
  "report of somebody in need": {
    path: "circumstance/v1",
    list: "circumstance/my-circumstance",
    all: ({ content }) => there(content.situations),
    isRefusedTwice: true,
    isCertain: true,
    isUnique: true,
    write: () => {
      const model = new AddSituationViewModel();
      model.description.change({ thumbnail: photoFile(), title: "Nhà dột nát", category, images: [photoFile()] });
      const description = "Mái tranh đã mục.";
      model.information.change({ humanityName: "Lý A Sử", telephone: "0987654321", place, description });
      const title = "Nhà dột";
      // The title stays the same on purpose: the backend doesn't take a second report of that
      // name, whatever its description says.
      const tellApart = () => model.information.change({ description: "Chỉ có một mình." });
      return {
        send: () => model.save(),
        change: () => model.description.change({ title }),
        changed: { title },
        tellApart,
      };
    },
  },
  spending: {
    path: "expenditure",
    list: "expenditure/search",
    all: ({ content }) => content.spendingReports.flatMap(({ spendings }) => spendings),
    write: ({ content }) => {
      // The report has to belong to the user whom `begin` signs in.
      const report = content.spendingReports.find(({ owner }) => owner.username === "nangam")!;
      const draft = new ReportDraft({ reportId: report.id });
      draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
      draft.spending.change({ date: new Date(), content: "Thuê xe", amount: "900000" });
      // `save` rejects on failure. The stub of `showFailure` records the reason for `outcome` and
      // returns undefined, which counts as not done.
      const send = () => draft.save().catch(showFailure);
      // The form holds the amount as text, the backend as a number, so "950000" is compared with
      // 950_000.
      const change = () => draft.spending.change({ amount: "950000" });
      return {
        send,
        change,
        changed: { amount: 950_000 },
        tellApart: () => draft.spending.change({ date: tomorrow() }),
      };
    },
  },
  comment: { ...comment, write: () => writeComment((composer) => composer.write("Cố lên")) },
  "comment with a photo": {
    ...comment,
    isLikeAny: true,
    write: () =>
      writeComment((composer) => {
        composer.write("Cố lên");
        composer.attach(photoFile());
      }),
  },
  "comment that is only a photo": {
    ...comment,
    isLikeAny: true,
    write: () => writeComment((composer) => composer.attach(photoFile())),
  },
  reply: {
    ...comment,
    write: () =>
      writeComment((composer, { list }) => {
        // Relies on `writeComment` having loaded the list, and on the campaign having at least one
        // comment.
        composer.reply(list.state.items![0]!);
        composer.write("Cố lên");
      }),
  },
  message: {
    ...message,
    write: () => {
      const outbox = outboxProvider.read();
      const content = "Chào bạn nhé";
      outbox.type("2", "Chào bạn");
      // Sending goes on in the background after `sendTyped`, so this waits until nothing is on its
      // way. A message that failed puts its text back into the field, so an empty field means that
      // it was sent.
      const send = async () => {
        outbox.sendTyped("2");
        await vi.waitUntil(() => outbox.state.sending.length === 0);
        return outbox.state.typed["2"] === "";
      };
      return { send, change: () => outbox.type("2", content), changed: { content } };
    },
  },
  "message of photos": {
    ...message,
    isRefusedTwice: true,
    isCertain: true,
    write: () => {
      const outbox = outboxProvider.read();
      // A message that failed stays in `uploading`. The next tap sends that same one again;
      // calling `sendPhotos` each time would make a new message with new photos and prove nothing
      // about the second try. There is no `change`, so tests that run over all kinds have to allow
      // for its absence.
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
const KINDS = Object.entries(CASES);

/**
 * Calling it a second time in the same world stands for a phone that knows nothing of what was
 * sent before, while the backend keeps all it has.
 */
async function begin(world: World): Promise<void> {
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
}

/** What its author reads after a tap, or that they look at what was found. */
async function outcome({ send }: Written): Promise<"done" | "failed" | "looks" | "unsure"> {
  // Without this a failure of the previous tap would be read as the result of this one.
  vi.mocked(showFailure).mockClear();
  if (await send()) return "done";
  const [failure] = vi.mocked(showFailure).mock.lastCall ?? []; // a screen may have its own words
  if (failure instanceof HttpFailure && failure.told) return "looks";
  // "failed" also covers a tap that showed no failure through `showFailure` at all, such as one
  // whose screen has its own words.
  return failure instanceof UnsureException ? "unsure" : "failed";
}

/** Gives what has come since. */
function watch(world: World, { all }: Case): () => readonly { created: number }[] {
  // Compares by identity and not by content. A thing that is edited in place is still the same
  // one, and a second one with equal words counts as new. It has to be taken before the first
  // send.
  const before = new Set(all(world));
  return () => all(world).filter((each) => !before.has(each));
}

/** Spoils the next request that makes it, and the first look for it. */
const spoil = (world: World, { path, list }: Case, fault: Partial<Fault>, { canLook = false } = {}) =>
  void (world.switches.faults = [
    { path, method: "POST", times: 1, ...fault },
    ...(canLook ? [] : [{ path: list, method: "GET", status: 500, times: 1 } as const]),
  ]);

// Three rounds for each kind. In the first the answer is lost but the look for it works, so one
// tap is enough. In the second the look fails too, so the first tap is "unsure" and the next one
// settles it. In the third the request reaches the server twice, where the kind is one that it
// refuses the second time. The count has to be 1 after each of these taps.
test.each(KINDS)("a %s is there once, although its answer got lost", async (_, made) => {
  const found = made.isLikeAny ? "unsure" : "done";
  const refused = made.isCertain ? "done" : "unsure"; // the other phone's may be in its way
  for (const [fault, canLook, outcomes] of [
    [{ losesAnswer: true }, true, [found]],
    [{ losesAnswer: true }, false, ["unsure", made.isLikeAny ? "looks" : "done"]],
    [{ arrivesTwice: made.isRefusedTwice }, true, [made.isRefusedTwice ? refused : "done"]],
  ] as const) {
    // Declared inside the loop, so each round has a backend of its own that is closed before the
    // next one, also after `continue`.
    await using world = await startBackend();
    await begin(world);
    const added = watch(world, made);
    const written = await made.write(world);
    spoil(world, made, fault, { canLook });
    for (const expected of outcomes) expect([await outcome(written), added().length]).toEqual([expected, 1]);
    // Who has read that it may be there, and still wants it, gets one more.
    if (outcomes.at(-1) === "done") continue;
    // Traced for an event in the third round: the first tap gives "unsure" with 1 there, `isTaken`
    // is true, and the next tap gives "failed", still with 1. A comment with a photo is not
    // refused, so its next tap gives "done" with 2.
    const isTaken = made.isRefusedTwice && !made.isLikeAny;
    expect([await outcome(written), added().length]).toEqual(isTaken ? ["failed", 1] : ["done", 2]);
  }
});

// Kinds that look like any other of their kind are left out, since a first try that can't be
// recognised can't be edited either.
test.each(KINDS.filter(([, { isLikeAny }]) => !isLikeAny))(
  "a %s that is changed after a first try leaves that one there, edited where that can be",
  async (_, made) => {
    await using world = await startBackend();
    await begin(world);
    const added = watch(world, made);
    const written = await made.write(world);
    spoil(world, made, { losesAnswer: true });
    expect(await outcome(written)).toBe("unsure");
    const [first] = added();
    written.change?.();
    if (made.whenChanged === "the first one shows") {
      // The author has changed the draft, but the thing that arrived can't become what they want
      // now. So they are shown the first one, and nothing is made or edited by this tap.
      expect([await outcome(written), added()]).toEqual(["looks", [first]]);
      expect(first).not.toMatchObject(written.changed!);
      // Now its author wants another one, which the first one isn't, whatever comes between.
      spoil(world, made, { status: 504 });
      // The author has seen the first one, and this try fails without making anything. The next
      // tap must still remember their wish for another one and not fall back to showing the first.
      expect([await outcome(written), added()]).toEqual(["unsure", [first]]);
    }
    expect([await outcome(written), added()]).toEqual(["done", expect.arrayContaining([first])]);
    // Two for kinds that get another one, such as a changed comment, and one for those that are
    // edited. A message of photos has `whenChanged` but no `change`, so its second try finds the
    // first and the count stays at 1.
    expect(added()).toHaveLength(made.whenChanged && written.change ? 2 : 1);
    expect(added().find((each) => each !== first) ?? first).toMatchObject(written.changed ?? {});
  },
);

test.each<[kind: string, theirs: (world: World) => object]>([
  [
    "post of photos",
    ({ content }) => ({ campaign: content.campaigns.find(({ owner }) => owner.username === "nangam") }),
  ],
  ["milestone", ({ content }) => ({ photo: content.milestones[0]!.photo })],
  ["event", ({ content }) => ({ photo: content.events[0]!.photo, category: content.events[0]!.category })],
])("a %s that is corrected after a first try keeps what was changed on it meanwhile", async (name, change) => {
  await using world = await startBackend();
  await begin(world);
  const made = CASES[name]!;
  const added = watch(world, made);
  const written = await made.write(world);
  spoil(world, made, { losesAnswer: true });
  expect(await outcome(written)).toBe("unsure");
  const [first] = added();
  const theirs = change(world);
  // Written straight into the backend's own object, as an edit from another phone would leave it.
  // The correction that follows may touch only what its author has changed: sending the whole
  // draft again would overwrite `theirs`.
  Object.assign(first!, theirs);
  written.change!();
  expect([await outcome(written), added()]).toEqual(["done", [first]]);
  expect(first).toMatchObject({ ...written.changed, ...theirs });
});

test.each(["post on a background", "milestone", "event"])(
  "who wants to edit a %s that another phone has deleted meanwhile reads that, and can send another one",
  async (name) => {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[name]!;
    const added = watch(world, made);
    const written = await made.write(world);
    spoil(world, made, { losesAnswer: true });
    expect(await outcome(written)).toBe("unsure");
    written.change!();
    // The deletion happens while the question is open, after the first one was found and before it
    // is edited. That is the only moment that leads to an edit of something that is gone.
    vi.mocked(ask).mockImplementationOnce(async () => {
      Object.assign(added()[0]!, { deleted: true });
      return true;
    });
    expect([await outcome(written), added()]).toEqual(["failed", []]);
    expect(showFailure).not.toHaveBeenCalled(); // it has words of its own
    // The failed edit must also make the draft forget the first one. Otherwise each further tap
    // would try to edit what is deleted.
    expect([await outcome(written), added()]).toEqual(["done", [expect.objectContaining(written.changed!)]]);
  },
);

test.each(KINDS.filter(([, { isLikeAny, whenChanged }]) => !isLikeAny && !whenChanged))(
  "a %s is there once, although the answer to its change got lost as well",
  async (_, made) => {
    await using world = await startBackend();
    await begin(world);
    const added = watch(world, made);
    const written = await made.write(world);
    if (!written.change) return;
    spoil(world, made, { losesAnswer: true });
    expect(await outcome(written)).toBe("unsure");
    written.change();
    // Both entries are for edits and carry no `times`, so they last until the list is emptied. The
    // change arrives each time, but its author reads "failed".
    world.switches.faults = [
      { path: "", method: "PUT", losesAnswer: true },
      { path: "journey/update", losesAnswer: true },
    ];
    expect(await outcome(written)).toBe("failed");
    world.switches.faults = [];
    // The edit is sent again, although the server has it already. Repeating it is harmless, while
    // making a new one would bring the count to 2.
    expect([await outcome(written), added().length]).toEqual(["done", 1]);
    expect(added()[0]).toMatchObject(written.changed!);
  },
);

test.each([
  "post of photos",
  "post of photos that got no ids",
  "post of a video",
  "comment that is only a photo",
  "comment with a photo",
  "milestone",
  "event",
  "stop of a journey",
  "report of somebody in need",
  "spending",
  "post on a background",
])("a %s isn't taken for the one that another phone makes at the same time", async (name) => {
  const made = CASES[name]!;
  // With 500 the author reads that it failed, with 504 that it may have arrived. Neither request
  // makes anything, so the one thing there is the other phone's in both rounds.
  for (const [status, expected] of [
    [500, "failed"],
    [504, "unsure"],
  ] as const) {
    await using world = await startBackend();
    await begin(world);
    const added = watch(world, made);
    const [here, elsewhere] = [await made.write(world), await made.write(world)];
    elsewhere.tellApart?.();
    const { path } = made;
    world.switches.faults = [
      {
        path,
        method: "POST",
        status,
        times: 1,
        // A getter, so that the other phone sends when the backend comes to this fault, while the
        // first request is held. A plain property would send as soon as the list is written,
        // before the first request is out.
        get until() {
          return elsewhere.send();
        },
      },
    ];
    expect([await outcome(here), added().length]).toEqual([expected, 1]);

    // A copy, because the backend's object could be edited in place, and comparing it with itself
    // would hide that.
    const theirs = structuredClone(added()[0]);
    here.change!();
    expect([await outcome(here), added().length]).toEqual(made.isUnique ? ["failed", 1] : ["done", 2]);
    expect(added()).toContainEqual(theirs);
  }
});

// What remains after the filter is told by its words alone, so one from another phone can pass for
// the author's own. Only the author can decide, which is why they have to be asked before anything
// is edited.
test.each(KINDS.filter(([, { isLikeAny, isCertain, whenChanged }]) => !isLikeAny && !isCertain && !whenChanged))(
  "a %s that another phone has made with the same words stays as it is, unless its author wants it",
  async (_, made) => {
    await using world = await startBackend();
    await begin(world);
    const added = watch(world, made);
    const [here, elsewhere] = [await made.write(world), await made.write(world)];
    expect(await outcome(elsewhere)).toBe("done");
    const theirs = structuredClone(added()[0]);
    await begin(world); // on a phone that doesn't know it
    spoil(world, made, { status: 504 });
    expect(await outcome(here)).toBe("unsure");
    here.change!();
    decide(false);
    // The draft of a stop changes only its description, so the backend still sees a stop that is
    // there already and refuses it. An event gets another name with its change and goes through.
    expect(await outcome(here)).toBe(made.path === stop.path ? "failed" : "done");
    // `decide` has just reset the mock, so this counts the questions of the last tap alone.
    expect(ask).toHaveBeenCalledOnce();
    expect(added()).toContainEqual(theirs);
  },
);

test.each([
  [
    "that a slow server finishes later is there once",
    (made: Spending) => Object.assign(made, { created: made.created + 30_000 }),
    ["done"],
  ],
  [
    "that another phone has corrected since isn't simply made again",
    (made: Spending) => Object.assign(made, { amount: 1 }),
    ["looks"],
  ],
])("a spending %s", async (_, change, outcomes) => {
  await using world = await startBackend();
  await begin(world);
  const made = CASES.spending!;
  const added = watch(world, made);
  const written = await made.write(world);
  spoil(world, made, { losesAnswer: true });
  expect(await outcome(written)).toBe("unsure");
  // The count stays at 1 in both rows. A time of creation 30 seconds later still fits the first
  // try. An amount that is no longer the one sent doesn't, and the author is told to look instead
  // of getting a second spending.
  change(added()[0] as Spending);
  for (const next of outcomes) expect([await outcome(written), added().length]).toEqual([next, 1]);
});

test.each([
  ["post on a background", new CreateBackgroundPostViewModel(), { background: BACKGROUNDS[0]! }, "content"],
  [
    "milestone",
    new MilestonePostEditorViewModel(),
    { cover: photoFile(), milestoneTime: new Date(), story: "Vui quá" },
    "name",
  ],
] as const)(
  "a %s that is changed, and changed back while answers get lost, says the last",
  async (kind, model, rest, field) => {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[kind]!;
    const added = watch(world, made);
    const write = (text: string) => model.change({ ...rest, [field]: text });
    write("Cầu mới");
    spoil(world, made, { losesAnswer: true });
    expect(await model.save()).toBeFalsy();
    write("Cầu cũ");
    // The change to "Cầu cũ" reaches the server although the save reports failure. When the text
    // then goes back to "Cầu mới", it equals what was first sent but not what the server has. A
    // model that compared only with its first try would see nothing to change and leave the old
    // words there.
    world.switches.faults = [{ path: "", method: "PUT", losesAnswer: true }];
    expect(await model.save()).toBeFalsy();
    write("Cầu mới");
    world.switches.faults = [];
    expect(await model.save()).toBeTruthy();
    expect(added()).toMatchObject([{ [field]: "Cầu mới" }]);
  },
);

test("who has gone on to something else isn't asked about what they had sent", async () => {
  await using world = await startBackend();
  await begin(world);
  const made = CASES.milestone!;
  const added = watch(world, made);
  const written = await made.write(world);
  spoil(world, made, { losesAnswer: true });
  expect(await outcome(written)).toBe("unsure");
  written.change!();
  // The executor of a promise runs at once, so `answer` is the real resolver as soon as the fault
  // below is set. The empty function only satisfies the type until then.
  let answer = () => {};
  world.switches.faults = [{ path: made.list, until: new Promise<void>((open) => (answer = open)) }];
  const sent = written.send();
  // Opened while the look for the first one is still held back. When it is answered, the author is
  // on another page, where a question about the milestone would make no sense.
  const page = navigator.open(null, { kind: "page", name: "/elsewhere" });
  answer();
  expect([await sent, vi.mocked(ask).mock.calls.length, added().length]).toEqual([undefined, 0, 1]);
  expect(navigator.top).not.toBe(page); // they are told
  // The navigator is shared by all tests, so what was opened here has to be closed again.
  navigator.top!.close();
  page.close();
});

test.each(["comment", "milestone", "spending"])(
  "a %s that was on its way when the sign-in ended isn't made again by who signs in and goes on",
  async (name) => {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[name]!;
    const added = watch(world, made);
    const written = await made.write(world);
    let answer = () => {};
    const until = new Promise<void>((open) => (answer = open));
    world.switches.faults = [{ path: made.path, method: "POST", until, times: 1 }];
    const sent = outcome(written);
    // The fault is used up after one request, so an empty list shows that the request has reached
    // the backend. Signing out earlier could keep it from being sent at all.
    await vi.waitFor(() => expect(world.switches.faults).toEqual([]));
    await logoutLocal();
    answer();
    expect(await sent).not.toBe("done");
    // The server finishes what it had begun although nobody is signed in any more. The second
    // sign-in has to wait for that, or the last tap could find nothing.
    await vi.waitFor(() => expect(added()).toHaveLength(1));
    await begin(world);
    expect([await outcome(written), added().length]).toEqual(["done", 1]);
  },
);

test.each(["event", "report of somebody in need"])(
  "a %s that is refused for another one isn't called lost",
  async (name) => {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[name]!;
    const elsewhere = await made.write(world);
    elsewhere.tellApart!();
    expect(await outcome(elsewhere)).toBe("done");
    await begin(world); // on a phone that doesn't know it
    const written = await made.write(world);
    // The thing in the way has the same name but is another one. Two tries, because the second
    // must not take the first refusal as a sign that its own has arrived.
    for (let time = 0; time < 2; time++) expect(await outcome(written)).toBe("failed");
  },
);

test.each(["post on a background", "post with a link", "post of photos", "milestone"])(
  "a %s stays as it is on its way, also for an author who has stopped waiting and types on",
  async (name) => {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[name]!;
    const added = watch(world, made);
    const written = await made.write(world);
    let answer = () => {};
    world.switches.faults = [{ path: made.path, method: "POST", until: new Promise<void>((open) => (answer = open)) }];
    const sent = outcome(written);
    // While the request is on its way, this is what keeps the author waiting. Closing it doesn't
    // stop the request.
    const overlay = navigator.top!;
    overlay.close();
    await overlay.result;
    written.change!();
    answer();
    expect(await sent).toBe("done");
    expect(await outcome(written)).toBe("done"); // one more, of what its editor has by now
    expect(added()).toHaveLength(2);
    // Holds for both: what was typed while the first one was on its way gets neither into that one
    // nor into the next.
    for (const each of added()) expect(each).not.toMatchObject(written.changed!);
  },
);

test("who is to look for a photo that may have arrived finds it in the open list", async () => {
  await using world = await startBackend();
  await begin(world);
  const made = CASES["comment that is only a photo"]!;
  const written = await made.write(world);
  const looks = vi.fn();
  // `sub` gives back its own unsubscribing, and `using` calls it at the end, also when an
  // expectation fails.
  using _list = { [Symbol.dispose]: lookAgain.sub(looks) };
  spoil(world, made, { losesAnswer: true }, { canLook: true });
  expect(await outcome(written)).toBe("unsure");
  await vi.waitUntil(() => looks.mock.calls.length > 0, 5000);
});

test("on a phone whose clock is hours wrong, what only its words tell is never found", async () => {
  for (const [name, expected] of [
    ["post of photos", ["done"]],
    ["message", ["done"]],
    ["event", ["looks"]],
  ] as const) {
    await using world = await startBackend();
    await begin(world);
    const made = CASES[name]!;
    const added = watch(world, made);
    const written = await made.write(world);
    spoil(world, made, { losesAnswer: true });
    expect(await outcome(written)).toBe("unsure");
    // Moves the time of creation three hours away from the phone's. Photos are still known by
    // their ids. A message has only its words and goes out once more. The event isn't found
    // either, but the server refuses a second one, so its author is told to look.
    for (const each of added()) each.created -= 3 * 3_600_000;
    for (const next of expected) expect(await outcome(written)).toBe(next);
  }
});

test.each(["comment", "reply", "message"])("the same %s once more isn't taken for the one before", async (name) => {
  await using world = await startBackend();
  await begin(world);
  const made = CASES[name]!;
  const added = watch(world, made);
  expect(await outcome(await made.write(world))).toBe("done");
  const again = await made.write(world);
  spoil(world, made, { status: 504 }, { canLook: true });
  // The look works this time and finds the earlier one with the same words. Taking that for the
  // new one would read "done" with 1 there, and what was written again would be lost.
  expect([await outcome(again), added().length]).toEqual(["unsure", 1]); // a slow server may still be at it
  expect([await outcome(again), added().length]).toEqual(["done", 2]);

  // Nor after the app was closed, or when it came from another phone.
  for (const each of added()) each.created -= 40_000;
  await begin(world);
  const later = await made.write(world);
  spoil(world, made, { status: 504 }, { canLook: true });
  expect([await outcome(later), added().length]).toEqual(["unsure", 2]);
  expect([await outcome(later), added().length]).toEqual(["done", 3]);
});

test("of the same message written twice, only the one that has arrived leaves the text field", async () => {
  await using world = await startBackend();
  await begin(world);
  const outbox = outboxProvider.read();
  const count = () => message.all(world).length;
  const before = count();
  spoil(world, CASES.message!, { losesAnswer: true });
  for (let time = 0; time < 2; time++) {
    outbox.type("2", "Alo");
    outbox.sendTyped("2");
  }
  await vi.waitUntil(() => outbox.state.sending.length === 0);
  // Only one of the two has arrived, but neither is known to have, so both texts come back into
  // the field, one per line.
  expect([outbox.state.typed["2"], count()]).toEqual(["Alo\nAlo", before + 1]);

  // The conversation is read whenever the network or the app comes back.
  const { id } = await MessageClient.getRoomByUser("2");
  const { list } = await MessageClient.getMessage(id);
  // The same list is learnt twice, as happens when the conversation is read again. One message
  // that has arrived may take only one "Alo" out of the field; counting it a second time would
  // drop the text that was not sent.
  for (let time = 0; time < 2; time++) outbox.learnArrived("2", list);
  expect(outbox.state.typed["2"]).toBe("Alo");
  outbox.sendTyped("2");
  await vi.waitUntil(() => outbox.state.sending.length === 0);
  expect([outbox.state.typed["2"], count()]).toEqual(["", before + 2]);
});

test("of two messages with as many photos each is known by its own", async () => {
  await using world = await startBackend();
  await begin(world);
  const outbox = outboxProvider.read();
  const before = message.all(world).length;
  world.switches.faults = [{ path: "message", method: "POST", losesAnswer: true, times: 2 }];
  // Both answers are lost while both messages are under way, and each has one photo, so the number
  // of photos can't tell them apart. Were one taken for the other, it would stay in `uploading` or
  // be made again.
  await Promise.all([outbox.sendPhotos("2", [photoFile()]), outbox.sendPhotos("2", [photoFile()])]);
  expect([outbox.state.uploading, message.all(world).length]).toEqual([[], before + 2]);
});

test("what is only asked or uploaded can't have made anything, so nobody reads that it may have", async () => {
  await using world = await startBackend();
  await begin(world);
  // An empty path with no `times` spoils each POST here. A 504 on a request that makes something
  // reads "unsure", so this shows that these requests are told apart from those.
  world.switches.faults = [{ path: "", method: "POST", status: 504 }];
  const requests = [
    () => DonateClient.checkSyntax("SACH"),
    () => AuthClient.checkUsername("ngoclan"),
    () => PostClient.getLinkMetadata("https://example.org"),
    () => MediaClient.initMediaUpload("POST"),
  ];
  for (const request of requests) {
    // Each request gets a page of its own, so that the answer of `mayHaveArrived` isn't about an
    // earlier one.
    const page = navigator.open(undefined);
    await isDone(request);
    expect(mayHaveArrived()).toBe(false);
    page.close();
  }
});
