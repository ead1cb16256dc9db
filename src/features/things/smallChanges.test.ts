import { beforeEach, expect, test, vi } from "vitest";
import { likersOf } from "../../../backend/data/comments.ts";
import { answersTo } from "../../../backend/data/events.ts";
import { followersOf } from "../../../backend/data/journeys.ts";
import { findLine } from "../../../backend/money/statements.ts";
import { partnerIn, sendMessage, unreadIn } from "../../../backend/rooms.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { getDateString } from "../../core/formats/dates.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import type { Media } from "../../core/records/media.ts";
import { NetworkException } from "../../core/server/failures.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { t } from "../../core/texts.ts";
import { answersUnderWay } from "../../core/timing/underWay.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { campaigns } from "../campaign/campaigns.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { toggleAutoConfirm } from "../campaign/switches.ts";
import { answerEvent, clickFollowEvent } from "../event/eventAnswers.tsx";
import { EventClient } from "../event/EventClient.ts";
import { events } from "../event/events.ts";
import { PostClient } from "../feed/PostClient.ts";
import { posts } from "../feed/posts.ts";
import { CharityJourneyClient } from "../journey/CharityJourneyClient.ts";
import { deleteJourney } from "../journey/editor/AddCharityJourneyViewModel.ts";
import { clickFollowJourney } from "../journey/followJourney.ts";
import { journeys } from "../journey/journeys.ts";
import { ListMessageViewModel } from "../message/list/ListMessageViewModel.ts";
import { MessageClient } from "../message/MessageClient.ts";
import { rooms } from "../message/records.ts";
import { loadNotifySetting, notifySettings, onSwitchNotifyChange } from "../message/settings/notifySettings.ts";
import { notifications } from "../notification/notifications.ts";
import { notificationTabProvider } from "../notification/tab/NotificationTabViewModel.ts";
import { fullProfiles, isBlocked, isFollowed, newFollow, toggleFollowUser } from "../profile/follows.ts";
import { likeUser, loadFullProfile } from "../profile/fullProfile.ts";
import { userLogged, userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { ReportDetailViewModel } from "../report/detail/ReportDetailViewModel.ts";
import { reports } from "../report/reports.ts";
import { changeOwnSetting } from "../settings/account/changeOwnSetting.ts";
import { notificationSettingProvider } from "../settings/notifications/NotificationSettingStateNotifier.ts";
import { SavedList } from "../settings/saved/SavedList.ts";
import { askToDelete } from "../situation/editor/askToDelete.ts";
import { updateDisplayedContent } from "../statement/lines/updateDisplayedContent.ts";
import { StatementClient } from "../statement/StatementClient.ts";
import { transactions } from "../statement/transactions.ts";
import { mediaDeletionsProvider } from "../userPage/media/MediaDeletions.ts";
import { toggleLikeUnlike } from "./likes.ts";
import { blockUser } from "./menu/blockUser.ts";
import { toggleSavePost, unsave } from "./saves.ts";

vi.mock(import("../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../widgets/dialogs/messages.tsx"), async (original) => ({
  ...(await original()),
  showErrorMessage: vi.fn(),
}));

beforeEach(() => {
  vi.clearAllMocks();
  vi.mocked(ask).mockResolvedValue(true);
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

interface Begun {
  /** What a tap does. */
  readonly change: () => unknown;
  /** Whether it shows here, and whether the server has it. */
  readonly shows: () => boolean;
  readonly isDone: () => boolean;
}

type Change = readonly [what: string, by: string, path: string, begin: (world: World) => Begun | Promise<Begun>];

const CHANGES: readonly Change[] = [
  [
    "somebody who is followed",
    "lan",
    "user/2/follow",
    ({ follows }) => ({
      change: () => toggleFollowUser({ id: "2" }, true),
      shows: () => isFollowed({ id: "2" }),
      isDone: () => follows.has("1", "2"),
    }),
  ],
  [
    "somebody who is blocked",
    "lan",
    "user/2/block",
    ({ blocks }) => ({
      change: () => blockUser({ id: "2" }),
      shows: () => isBlocked({ id: "2" }),
      isDone: () => blocks.has("1", "2"),
    }),
  ],
  [
    "something that is liked",
    "lan",
    "post/",
    async ({ content }) => {
      const post = content.posts.find((each) => !likersOf(each).has("1"))!;
      posts.keepWhole(await PostClient.getPost(post.id));
      return {
        change: () => toggleLikeUnlike({ kind: "post", record: posts.get(post.id)! }, true),
        shows: () => posts.get(post.id)!.liked === true,
        isDone: () => likersOf(post).has("1"),
      };
    },
  ],
  [
    "something that is saved",
    "lan",
    "activity-save",
    async (world) => {
      const record = await PostClient.getPost(world.content.posts[0]!.id);
      posts.keepWhole(record);
      return {
        change: () => toggleSavePost({ kind: "post", record }, true),
        shows: () => posts.get(record.id)!.saved === true,
        isDone: () => world.saves.length > 0,
      };
    },
  ],
  [
    "an answer to an event",
    "lan",
    "event/",
    async ({ content }) => {
      const event = content.events.find(({ owner, end, start }) => owner.id !== "1" && (end ?? start) > Date.now())!;
      events.keepWhole(await EventClient.eventDetail(event.id));
      return {
        change: () => answerEvent(events.get(event.id)!, "WILL_PARTICIPATE"),
        shows: () => events.get(event.id)!.status === "WILL_PARTICIPATE",
        isDone: () => answersTo(event).get("1") === "WILL_PARTICIPATE",
      };
    },
  ],
  [
    "an event that is followed",
    "lan",
    "event/",
    async ({ content }) => {
      const event = content.events.find(({ owner, end, start }) => owner.id !== "1" && (end ?? start) > Date.now())!;
      events.keepWhole(await EventClient.eventDetail(event.id));
      return {
        change: () => clickFollowEvent(events.get(event.id)!),
        shows: () => events.get(event.id)!.status === "FOLLOW",
        isDone: () => answersTo(event).get("1") === "FOLLOW",
      };
    },
  ],
  [
    "a journey that is followed",
    "lan",
    "journey/",
    async ({ content }) => {
      const stop = content.stops[0]!;
      followersOf(stop).delete("1");
      journeys.keepWhole(await CharityJourneyClient.detail(stop.id));
      return {
        change: () => clickFollowJourney(journeys.get(stop.id)!),
        shows: () => journeys.get(stop.id)!.followedJourney === true,
        isDone: () => followersOf(stop).has("1"),
      };
    },
  ],
  [
    "something that is no longer saved",
    "lan",
    "activity-save/",
    async (world) => {
      const { id } = world.content.posts[0]!;
      const post = { kind: "post", record: await PostClient.getPost(id) } as const;
      await toggleSavePost(post, true);
      const list = new SavedList({ type: "", label: "" });
      await list.reload();
      return {
        change: () => unsave(post, post.record.type),
        shows: () => list.state.items!.length === 0,
        isDone: () => world.saves.length === 0,
      };
    },
  ],
  [
    "notifications that are read",
    "quan",
    "notification/mark-as-read-all",
    async (world) => {
      const tab = notificationTabProvider.read();
      await tab.list.reload();
      return {
        change: () => tab.markAsReadAll(),
        shows: () => tab.list.state.items!.every((each) => notifications.latest(each)?.read === true),
        isDone: () => world.noticesOf(world.person("quan")!).every(({ read }) => read),
      };
    },
  ],
  [
    "conversations that are read",
    "lan",
    "message/mark-read",
    async (world) => {
      const model = new ListMessageViewModel();
      await model.list.reload();
      const unread = model.list.state.items!.find(({ nbUnread }) => nbUnread > 0)!;
      const room = world.rooms.find(({ id }) => id === unread.id)!;
      return {
        change: () => model.clickRead(),
        shows: () => rooms.get(room.id)!.nbUnread === 0,
        isDone: () => unreadIn(room, world.person("lan")!) === 0,
      };
    },
  ],
  [
    "a muted conversation",
    "lan",
    "message/",
    async (world) => {
      const room = world.rooms[0]!;
      await loadNotifySetting(room.id);
      return {
        change: () => onSwitchNotifyChange(room.id, false),
        shows: () => !notifySettings.get(room.id)!.enableNotify,
        isDone: () => room.mutedBy.has(world.person("lan")!),
      };
    },
  ],
  [
    "a transfer's hidden text",
    "quan",
    "user/",
    async (world) => {
      const [fromDate, toDate] = [getDateString(30), getDateString(0)];
      const { groups } = await StatementClient.getListTransaction("account-2", {
        fromDate,
        toDate,
        type: "CREDIT",
      });
      const line = groups[0]!.transactions[0]!;
      transactions.keep([line]);
      return {
        change: () => updateDisplayedContent(line, { hidesNarrative: true, hidesMessage: true }),
        shows: () => transactions.get(line.id)!.hiddenNarrative === true,
        isDone: () => findLine(world, world.person("quan")!, line.id)!.hidesNarrative,
      };
    },
  ],
  [
    "a report that others see",
    "quan",
    "distribution-report/",
    async ({ content }) => {
      const id = "report-u2";
      const model = new ReportDetailViewModel(id);
      await model.load();
      const isPublic = () => reports.get(id)!.activeStatus === "PUBLIC";
      const wasPublic = isPublic();
      return {
        change: () => model.setPublic(!wasPublic).catch(showFailure),
        shows: () => isPublic() !== wasPublic,
        isDone: () => (content.spendingReports.find((each) => each.id === id)!.status === "ACTIVE") !== wasPublic,
      };
    },
  ],
  [
    "a setting of the account",
    "quan",
    "account/",
    async (world) => {
      await userProfileViewModelProvider.read().loadProfile();
      return {
        change: () => changeOwnSetting("autoOffDonateTarget", true),
        shows: () => userLogged()!.autoOffDonateTarget,
        isDone: () => world.person("quan")!.autoOffDonateTarget === true,
      };
    },
  ],
  [
    "what somebody wants to be told of",
    "quan",
    "notification/config",
    async (world) => {
      const model = notificationSettingProvider.read();
      await model.fetchNotificationSetting();
      return {
        change: () => model.change("notifyDonateTarget", false),
        shows: () => !model.state.setting!.notifyDonateTarget,
        isDone: () => world.noticeSettings.get("2")?.notifyDonateTarget === false,
      };
    },
  ],
  [
    "automatic acceptance",
    "nangam",
    "donate-target/on-off",
    async ({ content }) => {
      campaigns.keepWhole(await DonateClient.getDonateTarget("c2"));
      return {
        change: () => toggleAutoConfirm("c2", true),
        shows: () => campaigns.get("c2")!.autoConfirm === true,
        isDone: () => content.campaigns.find(({ id }) => id === "c2")!.autoConfirm,
      };
    },
  ],
];

test.each(CHANGES)("%s: shows at once, locks nothing, and goes back when it is refused", async (_, by, path, begin) => {
  await using world = await startBackend();
  await signIn(world, by);
  const { change, shows } = await begin(world);
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  const refused = (["PUT", "POST", "DELETE"] as const).map((method) => ({ path, method, until, status: 500 }));
  world.switches.faults = refused;
  expect(shows()).toBe(false);
  void change();
  expect([shows(), navigator.top]).toEqual([true, undefined]);
  answer();
  await vi.waitFor(() => expect(showFailure).toHaveBeenCalled());
  expect(shows()).toBe(false);
});

const LOST = [1, 2].flatMap((times) => CHANGES.map((change) => [...change, times] as const));

test.each(LOST)("%s: is done although answers got lost", async (_, by, path, begin, times) => {
  await using world = await startBackend();
  await signIn(world, by);
  const { change, shows, isDone } = await begin(world);
  const lost = (["PUT", "POST", "DELETE"] as const).map((method) => ({ path, method, losesAnswer: true, times }));
  world.switches.faults = lost;
  expect(isDone()).toBe(false);
  await change();
  await answersUnderWay();
  await answersUnderWay(); // whoever hears nothing looks
  expect([shows(), isDone()]).toEqual([true, true]);
  expect(showFailure).not.toHaveBeenCalled();
});

test("applause counts once although its answer got lost, and shows", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { nbLike } = await loadFullProfile("2");
  world.switches.faults = [{ path: "user/2/like", losesAnswer: true }];
  await likeUser("2");
  expect([fullProfiles.get("2")!.nbLike, world.person("quan")!.likes]).toEqual([nbLike + 1, nbLike + 1]);
  expect(showFailure).not.toHaveBeenCalled();

  world.switches.faults = [{ path: "user/2/like", status: 503 }];
  await likeUser("2");
  expect(fullProfiles.get("2")!.nbLike).toBe(nbLike + 1);
  expect(showFailure).toHaveBeenCalled();
});

test.each([
  ["user/2/follow", "user/2", () => toggleFollowUser({ id: "2" }, true)],
  [
    "message/delete-room",
    "message/history",
    ({ rooms: [room] }: World) => new ListMessageViewModel().delete([room!.id]),
  ],
  [
    "journey/",
    "journey/",
    async ({ content: { stops } }: World) => deleteJourney(await CharityJourneyClient.detail(stops[0]!.id), "c8"),
  ],
  ["circumstance/", "user", ({ content: { situations } }: World) => askToDelete(situations[0]!.id)],
  [
    "media/",
    "media/",
    ({
      content: {
        posts: [post],
      },
    }: World) => {
      const deletions = mediaDeletionsProvider.read();
      deletions.delete({ id: post!.medias[0]!.id } as Media, () => {});
      return deletions.sendAll();
    },
  ],
])("where nobody can tell what became of %s, nobody says that it failed", async (path, look, change) => {
  await using world = await startBackend();
  await signIn(world, "lan");
  rooms.keep([await MessageClient.getRoomByUser(partnerIn(world.rooms[0]!, world.person("lan")!).id)]);
  const lost = (["PUT", "DELETE"] as const).map((method) => ({
    path,
    method,
    get losesAnswer() {
      world.switches.faults = [...lost, { path: look, status: 503 }];
      return true;
    },
  }));
  world.switches.faults = lost;
  await change(world);
  expect(isFollowed({ id: "2" })).toBe(false);
  expect(showFailure).toHaveBeenCalledExactlyOnceWith(expect.any(NetworkException), undefined);

  // What is open asks anew.
  const looks = vi.fn();
  lookAgain.sub(looks);
  await vi.waitUntil(() => looks.mock.calls.length > 0, 5000);
});

test.each([{ status: 500 }, { losesAnswer: true }, {}, { type: "application/json", body: "{}" }])(
  "a follow whose answer (%o) comes after its user has blocked them shows nowhere and says nothing",
  async (spoilt) => {
    await using world = await startBackend();
    await signIn(world, "lan");
    await loadFullProfile("2");
    const told = vi.fn();
    using _told = { [Symbol.dispose]: newFollow.sub(told) };
    let answer = () => {};
    const until = new Promise<void>((resolve) => (answer = resolve));
    world.switches.faults = [{ path: "user/2/follow", ...spoilt, until }];

    const following = toggleFollowUser({ id: "2" }, true);
    await blockUser({ id: "2" });
    answer();
    await following;
    expect(isFollowed({ id: "2" })).toBe(false);
    expect(showFailure).not.toHaveBeenCalled();
    expect(told).not.toHaveBeenCalled();
  },
);

test("an answer to an event that is still on its way holds against what its page reads meanwhile", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { id } = world.content.events.find((each) => each.owner.username !== "lan" && !answersTo(each).has("1"))!;
  const event = await EventClient.eventDetail(id);
  events.keepWhole(event);
  let answer = () => {};
  const until = new Promise<void>((resolve) => (answer = resolve));
  world.switches.faults = [{ path: "event/", method: "PUT", until, times: 1 }];
  const answering = answerEvent(event, "ANY_ANSWER");
  await vi.waitUntil(() => world.switches.faults.length === 0);
  events.keepWhole(await EventClient.eventDetail(id));
  expect(events.get(id)!.status).toBe("FOLLOW");
  answer();
  await answering;
});

test("who has gone on reads that it is about something earlier, or whom they may not have blocked", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  world.switches.faults = [{ path: "user/", status: 504 }];
  vi.mocked(showFailure).mockImplementation((failure, words) => {
    if (typeof words === "function") words(failure);
  });
  const changes = [toggleFollowUser({ id: "3" }, true), blockUser({ id: "2", fullname: "Quân" })];
  navigator.open(null, { name: "next" });
  await Promise.all(changes);
  expect(showFailure).toHaveBeenCalledWith(expect.any(Error), t("error.earlier-may-have-failed"));
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("block-account.may-have-failed", "Quân"));
});

test("a choice of what one is told of shows what the server has once there is a connection again", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = notificationSettingProvider.read();
  await model.fetchNotificationSetting();
  const isOn = () => model.state.setting!.allowReceiveNotification;
  expect(isOn()).toBe(true);
  const lost = {
    path: "notification/config",
    method: "POST",
    get losesAnswer() {
      world.switches.faults = [lost, { path: "notification/config", status: 503 }];
      return true;
    },
  } as const;
  world.switches.faults = [lost];
  await model.handleChangeAllowReceiveNotification(false);
  await vi.waitUntil(() => model.state.failure !== undefined); // it has asked once more, in vain
  expect(isOn()).toBe(true);
  world.switches.faults = [];
  await vi.waitUntil(() => !isOn(), 5000);
});

test("a choice that is still on its way shows also to who opens its page anew", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const model = notificationSettingProvider.read();
  await model.fetchNotificationSetting();
  let answer = () => {};
  const until = new Promise<void>((open) => (answer = open));
  world.switches.faults = [{ path: "notification/config", method: "POST", until, times: 1 }];
  const changed = model.handleChangeAllowReceiveNotification(false);
  await vi.waitUntil(() => world.switches.faults.length === 0);
  await model.fetchNotificationSetting();
  expect(model.state.setting!.allowReceiveNotification).toBe(false);
  answer();
  await changed;
  await model.fetchNotificationSetting();
  expect(model.state.setting!.allowReceiveNotification).toBe(false);
});

test("what has come since somebody marked all as read stays unread, though the answer got lost", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [lan, from] = [world.person("lan")!, world.person("khoa")!];
  sendMessage(world, { from, to: lan, content: "Chào Lan" });
  const model = new ListMessageViewModel();
  const tab = notificationTabProvider.read();
  await Promise.all([model.list.reload(), tab.list.reload()]);
  const comes = (path: string, come: () => unknown) => ({
    path,
    method: "PUT" as const,
    times: 1,
    get losesAnswer() {
      come();
      return true;
    },
  });
  const notices = world.noticesOf(lan);
  world.switches.faults = [
    comes("message/mark-read", () => sendMessage(world, { from, to: lan, content: "Còn nữa" })),
    comes("notification/mark-as-read-all", () => notices.unshift({ ...notices[0]!, id: "new", read: false })),
  ];
  await Promise.all([model.clickRead(), tab.markAsReadAll()]);
  const own = world.rooms.filter(({ members }) => members.includes(lan));
  expect(own.map((room) => unreadIn(room, lan)).filter(Boolean)).toEqual([1]);
  expect(notices.filter(({ read }) => !read).map(({ id }) => id)).toEqual(["new"]);
  expect(showFailure).not.toHaveBeenCalled();
});
