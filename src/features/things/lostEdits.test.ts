/*
 * Checks that edits survive a bad connection: lost answers, a slow server, and another phone that
 * changes the same records. The tables of cases say, for one kind of record after another, how to
 * open its editor and change something, how to save that, how to read what the server holds, and
 * what is wanted there. A test starts a backend, signs in, lets the case load and change, sets
 * faults on `world.switches` and then saves. That order matters, since faults set earlier could be
 * used up while the case is still opening. To play the other phone, cases write straight into the
 * records of `world.content`, so they must keep hold of the server's own objects and not of what
 * the client was sent.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { fillComments } from "../../../backend/data/fillComments.ts";
import { giftsOf } from "../../../backend/data/gifts.ts";
import { findLine } from "../../../backend/money/statements.ts";
import { photoFile, signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { getDateString } from "../../core/formats/dates.ts";
import type { Media } from "../../core/records/media.ts";
import { UnsureException } from "../../core/server/failures.ts";
import { t } from "../../core/texts.ts";
import { answersUnderWay } from "../../core/timing/underWay.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage, showWarningMessage } from "../../widgets/dialogs/messages.tsx";
import { toggleLoginMethod } from "../account/changing/loginMethods.tsx";
import { deletePhotos } from "../campaign/deletePhotos.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { EditDonateTargetViewModel } from "../campaign/editing/EditDonateTargetViewModel.ts";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { comments } from "../comment/comments.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { MilestonePostEditorViewModel } from "../composer/milestone/MilestonePostEditorViewModel.ts";
import { EditedPhotoPost } from "../composer/photos/EditedPhotoPost.ts";
import { DonationDetailViewModel } from "../donation/detail/DonationDetailViewModel.ts";
import { CreateEventViewModel } from "../event/editor/CreateEventViewModel.ts";
import { EventClient } from "../event/EventClient.ts";
import { deletePhoto } from "../feed/deletePhoto.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { PostClient } from "../feed/PostClient.ts";
import type { PostInfo } from "../feed/records.ts";
import { CharityJourneyClient } from "../journey/CharityJourneyClient.ts";
import { AddCharityJourneyViewModel } from "../journey/editor/AddCharityJourneyViewModel.ts";
import { MilestoneClient } from "../journey/MilestoneClient.ts";
import { PersonalInfoForm, type PersonalInfo } from "../profile/editing/PersonalInfoForm.ts";
import { UpdateProfileViewModel } from "../profile/editing/UpdateProfileViewModel.ts";
import { deleteOwnPhoto } from "../profile/ownPhotos.tsx";
import { UserClient } from "../profile/UserClient.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { ReportDetailViewModel } from "../report/detail/ReportDetailViewModel.ts";
import { DistributionReportClient } from "../report/DistributionReportClient.ts";
import { ExpenditureClient } from "../report/ExpenditureClient.ts";
import { reports } from "../report/reports.ts";
import { removeSpending, updateSpending } from "../report/spending/saveSpending.ts";
import { SpendingForm, valuesOf, type SpendingValues } from "../report/spending/SpendingForm.ts";
import { askToUnblock } from "../settings/blocked/askToUnblock.ts";
import { SituationSelection } from "../situation/choosing/SituationSelection.ts";
import { AddSituationViewModel } from "../situation/editor/AddSituationViewModel.ts";
import { askToDelete } from "../situation/editor/askToDelete.ts";
import { SituationClient } from "../situation/SituationClient.ts";
import { NoteForm } from "../statement/lines/NoteForm.ts";
import { StatementClient } from "../statement/StatementClient.ts";

// The dialogs become automatic mocks, so nothing opens and the tests can check what would have
// been shown. Vitest moves these calls above the imports, so the view models get the mocks as
// well.
vi.mock(import("../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  // Calls recorded by an earlier test have to go, because the tests check that a message was not
  // shown, or was shown exactly once.
  vi.clearAllMocks();
  // An automatic mock gives back undefined, which is no consent. Saying yes to whatever is asked
  // lets the cases that ask first, such as deleting or unblocking, go on to their request.
  vi.mocked(ask).mockResolvedValue(true);
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** What its button does, and what the server then has to hold. */
interface Edit {
  /**
   * Sends a change that `open` has already prepared. The tests await whatever comes back, be it a
   * promise or not.
   */
  readonly save: () => unknown;
  /**
   * A function and not a value, since it is read again after the save and has to see the records
   * as they are then.
   */
  readonly stored: () => unknown;
  /**
   * Compared by `toEqual`, so the order of a list counts. A case in which order is of no matter
   * wraps both sides in a `Set`.
   */
  readonly wanted: unknown;
}

/**
 * `path` says which requests lose their answer. `open` runs after signing in, because it may load
 * through the client and needs the running world.
 */
type Case = readonly [what: string, path: string, open: (world: World) => Edit | Promise<Edit>];

const quan = (world: World) => world.person("quan")!;
/**
 * Finds the first thing that belongs to the user with id "2", who is the one signed in as "quan".
 * It gives the server's own record, so a case can both change it and watch it. The content must
 * hold such a thing, as the `!` hides a miss from the compiler.
 */
const own = <Thing extends { readonly owner: { readonly id: string } }>(things: readonly Thing[]) =>
  things.find(({ owner }) => owner.id === "2")!;

/**
 * Loads a debit through the client, as a page would, and takes the first line of the first group.
 * It fails if there is no debit between the two dates. Calling it again gives a fresh copy, which
 * a case needs once it has changed the note.
 */
const debitOf = async () => {
  const asked = { fromDate: getDateString(60), toDate: getDateString(0), type: "DEBIT" } as const;
  return (await StatementClient.getListTransaction("account-2", asked)).groups[0]!.transactions[0]!;
};

/**
 * Looks the campaign up at every call and gives the server's record, so what is assigned to it
 * counts as stored there.
 */
const campaign = ({ content }: Pick<World, "content">) => content.campaigns.find(({ id }) => id === "c8")!;
const REPORT = "report-u2";

/** The second reply of many, by Quân, in a thread that is open. */
async function replyOf(world: World) {
  const [, comment] = fillComments(campaign(world), 2, 3);
  // `Object.assign` gives back the same object, so `reply` stays the server's record. The author
  // has to be set before the thread reloads, so that the client is told of a reply by the
  // signed-in user. The callers then read it by `comments.get(reply.id)!`.
  const reply = Object.assign(comment!.replies[1]!, { authorId: "2" });
  const thread = new CommentThread({ type: "TARGET", id: "c8" });
  await thread.list.reload();
  return { thread, reply };
}

/** All of them are Quân's. */
const CASES: readonly Case[] = [
  [
    "personal details",
    "account/profile",
    async (world) => {
      const form = new PersonalInfoForm(await UserClient.loadUserProfile());
      form.change({ fullname: "Trần Quân", dateOfBirth: new Date("1990-05-06") });
      return { save: () => form.save(), stored: () => quan(world).fullname, wanted: "Trần Quân" };
    },
  ],
  [
    "the introduction",
    "account/update-bio",
    async (world) => {
      const form = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
      form.change({ biography: "Xin chào" });
      return { save: () => form.save(), stored: () => quan(world).biography, wanted: "Xin chào" };
    },
  ],
  [
    "one's photo, with the post about it alone",
    "account/profile-photo",
    async (world) => {
      const { posts } = world.content;
      // Two copies of one post under ids of their own, both about a profile photo. As `newest` is
      // put in front of `older`, deleting the photo has to delete the first and leave the second:
      // `[true, false]`.
      const about = ["newest", "older"].map((id) => ({ ...own(posts), id, type: "UPDATE_PROFILE_PHOTO" as const }));
      posts.unshift(...about);
      // Has to be set before the profile is loaded, since the address handed to `deleteOwnPhoto`
      // comes from that answer.
      quan(world).profilePhoto = "drawn";
      const { profilePhoto } = await UserClient.loadUserProfile();
      return {
        save: () => deleteOwnPhoto("avatar", profilePhoto?.large?.url),
        // The copies may have no `deleted` yet, which counts as false.
        stored: () => about.map(({ deleted = false }) => deleted),
        wanted: [true, false],
      };
    },
  ],
  [
    "a photo of a post",
    "post/",
    async ({ content }) => {
      // With more than one photo the post does not lose its last one, a case that has a test of
      // its own further down.
      const post = content.posts.find((each) => each.owner.id === "2" && each.medias.length > 1)!;
      // Counted before the deletion, since `post.medias` is the server's list and gets shorter. Of
      // 3 photos, 2 have to be left; a second try that removed another one would leave 1.
      const count = post.medias.length;
      const shown = await PostClient.getPost(post.id);
      return { save: () => deletePhoto(shown, shown.medias![0]!), stored: () => post.medias.length, wanted: count - 1 };
    },
  ],
  [
    "a photo of a campaign",
    "donate-target/c8/update-photos",
    async (world) => {
      const medias = [(await DonateClient.getDonateTarget("c8")).medias![0]!];
      // One photo is deleted and 7 have to be left, so this case relies on the campaign beginning
      // with 8.
      return { save: () => deletePhotos("c8", medias), stored: () => campaign(world).medias.length, wanted: 7 };
    },
  ],
  [
    "a campaign's cover",
    "donate-target/c8/update-banner",
    async (world) => {
      const model = new EditDonateTargetViewModel("c8");
      await model.load();
      model.information.change({ banner: photoFile() });
      // What the server will call the new cover is not known beforehand, so the case only checks
      // that it differs from the old one.
      const before = campaign(world).photo;
      return { save: () => model.save(), stored: () => campaign(world).photo !== before, wanted: true };
    },
  ],
  [
    "the people whom a campaign helps",
    "donate-target/c8/update-circumstance",
    (world) => ({
      // Takes a function from which the new list comes; this one leaves nobody, whatever was
      // chosen before. The campaign must help somebody at the start, or the test would stop at its
      // first check.
      save: () => DonateClient.updateCircumstance("c8", () => []),
      stored: () => campaign(world).situationIds,
      wanted: [],
    }),
  ],
  [
    "a stop of a journey",
    "journey/update",
    async ({ content }) => {
      const stop = own(content.stops);
      const model = new AddCharityJourneyViewModel("c8", await CharityJourneyClient.detail(stop.id));
      model.form.change({ title: "Nghỉ đêm" });
      return { save: () => model.save(), stored: () => stop.title, wanted: "Nghỉ đêm" };
    },
  ],
  [
    "somebody in need",
    "circumstance/",
    ({ content }) => {
      const situation = own(content.situations);
      // Empties the lists in place, so that no campaign names the situation when it is deleted.
      for (const { situationIds } of content.campaigns) situationIds.length = 0;
      return { save: () => askToDelete(situation.id), stored: () => situation.deleted, wanted: true };
    },
  ],
  [
    "a spending, which the sums leave out",
    "expenditure/",
    async ({ content }) => {
      const report = content.spendingReports.find(({ id }) => id === REPORT)!;
      const [spending] = await DistributionReportClient.distributionPaids(REPORT);
      // Puts the report into the client's store, from which `spent` reads. Without it
      // `reports.get(REPORT)!` would have nothing to give.
      reports.keepWhole(await DistributionReportClient.distributionReportDetail(REPORT));
      const spent = () => reports.get(REPORT)!.totalAmountSpent ?? 0;
      // Both are taken before the removal: the count from the server's record, the sum from the
      // client's store.
      const [count, before] = [report.spendings.length, spent()];
      return {
        save: async () => {
          await removeSpending(REPORT, spending!);
          // The sum in the store may change later than `removeSpending` ends, so it is waited for.
          // A first spending without an amount would never move the sum, and this would time out.
          await vi.waitFor(() => expect(spent()).not.toBe(before));
        },
        // Joins what the server holds with what the client shows. With 3 spendings that sum to
        // 900, removing one of 200 has to give `[2, 700]`; taking it off twice would give 500.
        stored: () => [report.spendings.length, spent()],
        wanted: [count - 1, before - (spending!.amount ?? 0)],
      };
    },
  ],
  [
    "the note on a debit",
    "bank-account/",
    async (world) => {
      const debit = await debitOf();
      const form = new NoteForm(debit);
      form.change({ note: "Mua gạo" });
      return {
        save: () => form.save(),
        // `debit` is the client's copy and would not show the save, so the line is looked up at
        // the server by its id.
        stored: () => findLine(world, quan(world), debit.id)!.note,
        wanted: "Mua gạo",
      };
    },
  ],
  [
    "somebody who is no longer blocked",
    "user/",
    async ({ blocks }) => {
      const [blocked] = (await HomeClient.getBlockedPerson()).list;
      const save = async () => {
        await askToUnblock(blocked!);
        // `askToUnblock` may end while its request is still being answered, so the save counts as
        // over once nothing is under way any more.
        await answersUnderWay();
      };
      return { save, stored: () => blocks.has("2", blocked!.id), wanted: false };
    },
  ],
  [
    "a way to sign in",
    "account/social/unlink",
    (world) => ({
      save: () => toggleLoginMethod("ZALO"),
      // The keys are compared in order, so the ways that are left must stay in the order in which
      // the server holds them.
      stored: () => Object.keys(quan(world).logins),
      wanted: ["FACEBOOK", "APPLE", "TAVREK"],
    }),
  ],
];

test.each(CASES)("%s: the answer got lost, and it is done all the same", async (_, path, open) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  const { save, stored, wanted } = await open(world);
  // Makes sure that the wanted state is not there yet. Otherwise the check after the save would
  // also pass if nothing had been saved.
  expect(stored()).not.toEqual(wanted);
  // One fault for each method that changes something, so a case need not say which one it uses.
  // `times: 1` lets the second try get its answer.
  world.switches.faults = (["PUT", "POST", "DELETE"] as const).map((method) => ({
    path,
    method,
    losesAnswer: true,
    times: 1,
  }));
  await save();
  expect(stored()).toEqual(wanted);
  // The user must not hear of a failure, as the change was made and only the answer was missing.
  for (const told of [showFailure, showErrorMessage]) expect(told).not.toHaveBeenCalled();
});

/** An editor in which one thing was changed, while another phone changes something else. */
type SharedCase = readonly [
  what: string,
  path: string,
  open: (world: World) => Promise<Edit & { readonly elsewhere: () => void; readonly leave?: () => void }>,
];

/**
 * Here the two phones change different parts of one record, and `wanted` holds both changes. A
 * save that sent back the whole record as it was loaded would undo what `elsewhere` wrote.
 */
const SHARED: readonly SharedCase[] = [
  [
    "a photo of a post, and its words",
    "post/",
    async ({ content }) => {
      const post = content.posts.find((each) => each.owner.id === "2" && each.medias.length > 2)!;
      const shown = await PostClient.getPost(post.id);
      // The ids are noted while the list is whole; afterwards the first is gone from the server's
      // list.
      const [first, ...others] = post.medias.map(({ id }) => id);
      return {
        save: () =>
          deletePhoto(
            shown,
            shown.medias!.find(({ id }) => id === first)!,
          ),
        // Changes the words and the campaign as well, which deleting a photo has no business to
        // touch.
        elsewhere: () => Object.assign(post, { content: "Từ máy kia", campaign: campaign({ content }) }),
        stored: () => [post.medias.map(({ id }) => id), post.content, post.campaign?.id],
        wanted: [others, "Từ máy kia", "c8"],
      };
    },
  ],
  [
    "the words of a post, and its photos",
    "post/",
    async ({ content }) => {
      const post = content.posts.find((each) => each.owner.id === "2" && each.medias.length > 2)!;
      // Held as the server's objects, so the caption can be set on `second` and read again
      // wherever it stands in the list.
      const [, second, third] = post.medias;
      const model = new EditedPhotoPost(await PostClient.getPost(post.id));
      model.onTextChange("Từ máy này");
      return {
        save: () => model.publish(),
        leave: () => model.dispose(),
        elsewhere: () => {
          // Of photos a, b, c the other phone removes a, which leaves b, c. `stored` then finds c
          // at index 1. A save that brought a back would put b there, and the check would fail.
          post.medias = post.medias.slice(1);
          second!.caption = "Từ máy kia";
          post.campaign = campaign({ content });
        },
        stored: () => [post.content, second!.caption, post.medias[1]!.id, post.campaign?.id],
        wanted: ["Từ máy này", "Từ máy kia", third!.id, "c8"],
      };
    },
  ],
  [
    "the photo of a reply, and its words",
    "comment/",
    async (world) => {
      const { thread, reply } = await replyOf(world);
      const composer = new CommentComposer();
      composer.edit(comments.get(reply.id)!);
      // Only the photo is new. The words stay as loaded, so those written by `elsewhere` meanwhile
      // have to win.
      composer.attach(photoFile());
      return {
        save: () => composer.send(thread),
        elsewhere: () => (reply.text = "Từ máy kia"),
        stored: () => [reply.text, reply.photo !== null],
        wanted: ["Từ máy kia", true],
      };
    },
  ],
  [
    "a milestone",
    "milestone/",
    async ({ content }) => {
      const milestone = own(content.milestones);
      const model = new MilestonePostEditorViewModel(await MilestoneClient.milestoneDetail(milestone.id));
      model.change({ name: "Từ máy này" });
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(milestone, { content: "Từ máy kia", campaign: campaign({ content }) }),
        stored: () => [milestone.name, milestone.content, milestone.campaign?.id],
        wanted: ["Từ máy này", "Từ máy kia", "c8"],
      };
    },
  ],
  [
    "an event",
    "event/",
    async (world) => {
      const { events } = world.content;
      // A copy of an existing event that belongs to the signed-in user. It starts 1e8 milliseconds
      // from now, which is nearly 28 hours, so it is still to come for as long as the test runs.
      const event = {
        ...events[0]!,
        id: "own",
        owner: quan(world),
        start: Date.now() + 1e8,
        end: null,
        campaign: null,
      };
      events.push(event);
      const model = new CreateEventViewModel(await EventClient.eventDetail("own"));
      // What the editor calls `story` is stored as `content`, while the other phone changes
      // `name`.
      model.change({ story: "Từ máy này" });
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(event, { name: "Từ máy kia" }),
        stored: () => [event.content, event.name],
        wanted: ["Từ máy này", "Từ máy kia"],
      };
    },
  ],
  [
    "a stop of a journey",
    "journey/update",
    async ({ content }) => {
      const stop = own(content.stops);
      const model = new AddCharityJourneyViewModel("c8", await CharityJourneyClient.detail(stop.id));
      model.form.change({ title: "Từ máy này" });
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(stop, { description: "Từ máy kia" }),
        stored: () => [stop.title, stop.description],
        wanted: ["Từ máy này", "Từ máy kia"],
      };
    },
  ],
  [
    "somebody in need",
    "circumstance/v1/",
    async ({ content }) => {
      const situation = own(content.situations);
      const model = new AddSituationViewModel(await SituationClient.getDetailSituation(situation.id));
      model.description.change({ title: "Từ máy này" });
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(situation, { telephone: "0987654321" }),
        stored: () => [situation.title, situation.telephone],
        wanted: ["Từ máy này", "0987654321"],
      };
    },
  ],
  [
    "a spending",
    "expenditure/",
    async ({ content }) => {
      const spending = content.spendingReports.find(({ id }) => id === REPORT)!.spendings[0]!;
      const shown = await ExpenditureClient.detailExpenditure(spending.id);
      const form = new SpendingForm(shown);
      form.change({ content: "Từ máy này" });
      return {
        // `updateSpending` gets both the spending as it was shown and the values of the form, so
        // what was changed here can be told from what was merely carried along, like the amount.
        save: () => form.submit((values) => updateSpending(REPORT, shown, values)),
        leave: () => form.dispose(),
        elsewhere: () => Object.assign(spending, { amount: 1_234_000 }),
        stored: () => [spending.content, spending.amount],
        wanted: ["Từ máy này", 1_234_000],
      };
    },
  ],
  [
    "a report",
    "distribution-report/",
    async ({ content }) => {
      const report = content.spendingReports.find(({ id }) => id === REPORT)!;
      const model = new ReportDetailViewModel(REPORT);
      return {
        // Hands over just the name, so the description written by the other phone has to come
        // through untouched.
        save: () => model.edit({ name: "Từ máy này" }),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(report, { description: "Từ máy kia" }),
        stored: () => [report.name, report.description],
        wanted: ["Từ máy này", "Từ máy kia"],
      };
    },
  ],
  [
    "a campaign",
    "donate-target/c8/v1",
    async (world) => {
      const model = new EditDonateTargetViewModel("c8");
      await model.load();
      // The switch `paused` of the form shows at the server as the `state` "paused".
      model.receiving.change({ paused: true });
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        elsewhere: () => Object.assign(campaign(world), { syntax: "CAU MOI" }),
        stored: () => [campaign(world).state, campaign(world).syntax],
        wanted: ["paused", "CAU MOI"],
      };
    },
  ],
  [
    "those whom a campaign helps",
    "donate-target/c8/update-circumstance",
    async (world) => {
      const [kept, taken, added, addedElsewhere] = world.content.situations.map(({ id }) => id);
      campaign(world).situationIds = [kept!, taken!];
      const selection = new SituationSelection((await DonateClient.getDonateTarget("c8")).circumstances!);
      // `taken` is chosen and gets unchosen, `added` the other way round. From [kept, taken] this
      // phone makes [kept, added], and the other phone adds one more, so kept, added and
      // addedElsewhere have to be there at the end.
      for (const id of [taken!, added!]) selection.toggle(await SituationClient.getDetailSituation(id));
      return {
        save: () => selection.saveFor("c8"),
        // Adds to the list as it is at that moment. When the answer gets lost, that is the list
        // which this phone has already changed, and the second try must not drop the newcomer.
        elsewhere: () => (campaign(world).situationIds = [...campaign(world).situationIds, addedElsewhere!]),
        stored: () => new Set(campaign(world).situationIds),
        wanted: new Set([kept, added, addedElsewhere]),
      };
    },
  ],
  [
    "personal details",
    "account/profile",
    async (world) => {
      const form = new PersonalInfoForm(await UserClient.loadUserProfile());
      // What was typed and taken back is no change.
      form.change({ dateOfBirth: new Date("1990-05-06"), fullname: "Trần Quân", facebook: "" });
      // Puts back the link with which the form began. If the form still sent it, it would
      // overwrite the one that `elsewhere` sets.
      form.change({ facebook: quan(world).details.facebook });
      return {
        save: () => form.save(),
        leave: () => form.dispose(),
        elsewhere: () => Object.assign(quan(world).details, { facebook: "https://example.org/quan" }),
        stored: () => [quan(world).fullname, quan(world).details.facebook],
        wanted: ["Trần Quân", "https://example.org/quan"],
      };
    },
  ],
  [
    "the note on a donation, and its campaign",
    "donate/",
    async (world) => {
      const gift = giftsOf(campaign(world))[0]!;
      const model = new DonationDetailViewModel(gift.id);
      await model.donateResponse.load();
      model.change({ note: "Từ máy này" });
      const other = world.content.campaigns.find(({ id }) => id === "c7")!;
      return {
        save: () => model.save(),
        leave: () => model.dispose(),
        // Moves the gift from this campaign to the other one. It is the first in its list, so
        // `splice(0, 1)` takes out just that one. This works because `giftsOf` gives the server's
        // own lists; with copies nothing would move.
        elsewhere: () => void giftsOf(other).push(...giftsOf(campaign(world)).splice(0, 1)),
        stored: () => [gift.note, giftsOf(other).includes(gift)],
        wanted: ["Từ máy này", true],
      };
    },
  ],
  [
    "whether others read the note on a debit, and the note",
    "bank-account/",
    async (world) => {
      const { id } = await debitOf();
      // Gives the line a known start: a note that others can read. The debit is then loaded again,
      // so the form begins with this note and just the hiding counts as changed.
      await StatementClient.updateNote(id, () => ({ note: "Mua gạo", hiddenNote: false }));
      const form = new NoteForm(await debitOf());
      form.change({ hiddenNote: true });
      const line = findLine(world, quan(world), id)!;
      return {
        save: () => form.save(),
        leave: () => form.dispose(),
        elsewhere: () => Object.assign(line, { note: "Mua gạo và mì" }),
        // The client's `hiddenNote` is the `hidesNote` of the server's line.
        stored: () => [line.hidesNote, line.note],
        wanted: [true, "Mua gạo và mì"],
      };
    },
  ],
];

/** The next change is made, and `meanwhile` happens before it is sent again. */
function loseAnswer({ switches }: World, path: string, meanwhile: () => void): void {
  // Each of the two methods has its own fault with `times: 1`, so the first change by either of
  // them loses its answer and the try after it is answered.
  switches.faults = (["PUT", "POST"] as const).map((method) => ({
    path,
    method,
    times: 1,
    // A getter, so that `meanwhile` runs at the very moment when the server looks whether to lose
    // the answer. A plain `true` would give no such moment. Whoever reads it again runs
    // `meanwhile` again.
    get losesAnswer() {
      meanwhile();
      return true;
    },
  }));
}

/**
 * These serve as titles of the tests and also choose the course below, so they are compared by
 * their value.
 */
const LOST = "while the answer gets lost";
const LEFT = "before it is saved by who has left its editor meanwhile";

describe.each(SHARED)("%s, changed on two phones at once", (_, path, open) => {
  test.each(["before it is saved", LOST, LEFT])("each change stays: %s", async (when) => {
    await using world = await startBackend();
    await signIn(world, "quan");
    await userProfileViewModelProvider.read().loadProfile();
    const { save, leave, elsewhere, stored, wanted } = await open(world);
    // For a lost answer the other phone has to come between the two tries, so `elsewhere` is left
    // to the fault. In the other courses it changes the record before anything is sent, though
    // after the editor has loaded.
    if (when === LOST) loseAnswer(world, path, elsewhere);
    else elsewhere();
    // Not awaited yet, so that the editor can be left while the save is under way.
    const saving = save();
    // A case without `leave` has nothing to dispose of, and then runs the same course as "before
    // it is saved".
    if (when === LEFT) leave?.();
    await saving;
    expect(stored()).toEqual(wanted);
    expect(showFailure).not.toHaveBeenCalled();
  });
});

/** The same thing, changed here and then on another phone, whose change is to stay. */
const TWICE: readonly SharedCase[] = [
  [
    "the words of a reply",
    "comment/",
    async (world) => {
      const { thread, reply } = await replyOf(world);
      const composer = new CommentComposer();
      composer.edit(comments.get(reply.id)!);
      // Both phones write the same words in this table. The first try stores "Từ máy này", its
      // answer gets lost, and the other phone stores "Từ máy kia". A second try that simply sent
      // the first one again would bring the older words back.
      composer.write("Từ máy này");
      return {
        save: () => composer.send(thread),
        elsewhere: () => (reply.text = "Từ máy kia"),
        stored: () => reply.text,
        wanted: "Từ máy kia",
      };
    },
  ],
  [
    "the words of a post",
    "post/",
    async ({ content }) => {
      const post = content.posts.find((each) => each.owner.id === "2" && each.medias.length > 2)!;
      const model = new EditedPhotoPost(await PostClient.getPost(post.id));
      model.onTextChange("Từ máy này");
      return {
        save: () => model.publish(),
        // The campaign is changed too, so the second try must neither write the words again nor
        // drop a field that this phone never touched.
        elsewhere: () => Object.assign(post, { content: "Từ máy kia", campaign: campaign({ content }) }),
        stored: () => [post.content, post.campaign?.id],
        wanted: ["Từ máy kia", "c8"],
      };
    },
  ],
  [
    "a name",
    "account/profile",
    async (world) => {
      const form = new PersonalInfoForm(await UserClient.loadUserProfile());
      form.change({ dateOfBirth: new Date("1990-05-06"), fullname: "Từ máy này" });
      return {
        save: () => form.save(),
        elsewhere: () => Object.assign(quan(world), { fullname: "Từ máy kia" }),
        stored: () => quan(world).fullname,
        wanted: "Từ máy kia",
      };
    },
  ],
  [
    "the amount of a spending",
    "expenditure/",
    async ({ content }) => {
      const spending = content.spendingReports.find(({ id }) => id === REPORT)!.spendings[0]!;
      const shown = await ExpenditureClient.detailExpenditure(spending.id);
      const form = new SpendingForm(shown);
      // The form takes the amount as text. The server gets 1000 by the first try, then 2000 from
      // the other phone, and sending 1000 once more would undo that.
      form.change({ amount: "1000" });
      return {
        save: () => form.submit((values) => updateSpending(REPORT, shown, values)),
        elsewhere: () => Object.assign(spending, { amount: 2000 }),
        stored: () => spending.amount,
        wanted: 2000,
      };
    },
  ],
  [
    "the name of a report",
    "distribution-report/",
    async ({ content }) => {
      const report = content.spendingReports.find(({ id }) => id === REPORT)!;
      // Keeps the report in the client's store before the edit, so the name from before both
      // changes is known there.
      reports.keepWhole(await DistributionReportClient.distributionReportDetail(REPORT));
      const model = new ReportDetailViewModel(REPORT);
      return {
        save: () => model.edit({ name: "Từ máy này" }),
        elsewhere: () => Object.assign(report, { name: "Từ máy kia" }),
        stored: () => report.name,
        wanted: "Từ máy kia",
      };
    },
  ],
  [
    "the note on a donation",
    "donate/",
    async (world) => {
      const gift = giftsOf(campaign(world))[0]!;
      const model = new DonationDetailViewModel(gift.id);
      await model.donateResponse.load();
      model.change({ note: "Từ máy này" });
      return {
        save: () => model.save(),
        elsewhere: () => Object.assign(gift, { note: "Từ máy kia" }),
        stored: () => gift.note,
        wanted: "Từ máy kia",
      };
    },
  ],
  [
    "the introduction",
    "account/update-bio",
    async (world) => {
      const form = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
      form.change({ biography: "Từ máy này" });
      return {
        save: () => form.save(),
        elsewhere: () => Object.assign(quan(world), { biography: "Từ máy kia" }),
        stored: () => quan(world).biography,
        wanted: "Từ máy kia",
      };
    },
  ],
  [
    "a link of one's page",
    "account/update-social",
    async (world) => {
      const form = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
      // The same form as for the introduction, but the phone number goes to a path of its own, so
      // its second try is checked separately.
      form.change({ phone: "0912345678" });
      return {
        save: () => form.save(),
        elsewhere: () => Object.assign(quan(world), { phone: "0987654321" }),
        stored: () => quan(world).phone,
        wanted: "0987654321",
      };
    },
  ],
];

test.each(TWICE)("%s: a second try leaves what another phone has saved since the first one", async (_, path, open) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  const { save, elsewhere, stored, wanted } = await open(world);
  // Set after `open`, so that the loading is over and the fault meets the save. `elsewhere` is not
  // called directly; it runs between the two tries.
  loseAnswer(world, path, elsewhere);
  await save();
  expect(stored()).toEqual(wanted);
  expect(showFailure).not.toHaveBeenCalled();
});

test("what somebody has changed last stays, also when a slow server is still at what they have changed before", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  // Opens a form, starts its save and leaves it at once, as somebody does who goes to another
  // page. The promise is wrapped in an object because an async function would otherwise wait for
  // it, and the caller could not start a second save in the meantime.
  const save = async (changes: Partial<PersonalInfo>) => {
    const form = new PersonalInfoForm(await UserClient.loadUserProfile());
    form.change({ dateOfBirth: new Date("1990-05-06"), ...changes });
    const saved = form.save();
    form.dispose();
    return { saved };
  };
  // Holds up the first save by 500 milliseconds, long enough for the next one to be started after
  // it.
  world.switches.faults = [{ path: "account/profile", method: "POST", delay: 500, times: 1 }];
  const first = await save({ fullname: "Trần Quân" });
  // A fault leaves the list once a request has met it, so an empty list tells that the slow save
  // has reached the server. Without this wait the second save might be the one that is held up.
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const next = await save({ fullname: "Trần Minh", facebook: "https://example.org/minh" });
  // Both saves have to succeed, the older one as well, though its name does not stay.
  expect(await Promise.all([first.saved, next.saved])).toEqual([true, true]);
  expect(quan(world)).toMatchObject({ fullname: "Trần Minh", details: { facebook: "https://example.org/minh" } });

  world.switches.faults = [{ path: "account/update-bio", delay: 500, times: 1 }];
  const introduce = async (changes: { biography: string; phone?: string }) => {
    const introduction = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
    introduction.change(changes);
    // In a list for the same reason as above: returning the bare promise would make `await
    // introduce(...)` wait for the whole save.
    return [introduction.save()];
  };
  const [slow] = await introduce({ biography: "Xin chào" });
  await vi.waitUntil(() => world.switches.faults.length === 0);
  // Started while the first introduction is still held up. It also brings a phone number, which
  // the personal details then change once more.
  const [waits] = await introduce({ biography: "Chào bạn", phone: "0911111111" });
  // The number set last is 0922222222. If the waiting introduction wrote its number after this
  // one, 0911111111 would stay instead.
  const { saved } = await save({ phone: "0922222222" });
  await Promise.all([slow, waits, saved]);
  expect(quan(world)).toMatchObject({ biography: "Chào bạn", phone: "0922222222" });

  // The same where other pages change it.
  world.switches.faults = ["account/profile-photo", "account/profile"].map((path) => ({
    path,
    method: "POST",
    delay: 500,
    times: 1,
  }));
  // Two slow requests at once, one for the details and one for the photo, each with its own fault.
  // `await save(...)` waits just for the form to be opened and its save to be started.
  const late = [(await save({ fullname: "Trần Quân" })).saved, UserClient.updateAvatar("data:image/jpeg;base64,/9j/")];
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const introduction = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
  introduction.change({ facebook: "https://example.org/quan" });
  // The later changes start while the earlier ones are still under way. The link must survive the
  // late answer to the details, and the photo must end as "default", not as the picture sent
  // before.
  await Promise.all([...late, introduction.save(), UserClient.updateAvatar("", true)]);
  expect(quan(world)).toMatchObject({ profilePhoto: "default", details: { facebook: "https://example.org/quan" } });
});

// `save` does the whole round: it opens an editor of its own, changes it, saves it, and gives back
// a function that reads what is stored. It runs twice at the same time, so it must not share an
// editor between the runs.
test.each<readonly [what: string, path: string, save: (world: World, words: string) => Promise<() => unknown>]>([
  [
    "a campaign",
    "donate-target/c8/v1",
    async (world, name) => {
      const editor = new EditDonateTargetViewModel("c8");
      await editor.load();
      editor.information.change({ name });
      await editor.save();
      return () => campaign(world).name;
    },
  ],
  [
    "a spending, with a photo",
    "expenditure/",
    async ({ content: { spendingReports } }, content) => {
      const { id } = spendingReports.find((each) => each.id === REPORT)!.spendings[0]!;
      const shown = await ExpenditureClient.detailExpenditure(id);
      // Starts from the values as shown, so that the words and the photo are what differs. The
      // photo makes the save longer, as it has to be sent too.
      await updateSpending(REPORT, shown, { ...(valuesOf(shown) as SpendingValues), content, images: [photoFile()] });
      return async () => valuesOf(await ExpenditureClient.detailExpenditure(id)).content;
    },
  ],
  [
    "a report of somebody in need, with a photo",
    "circumstance/v1/",
    async ({ content }, title) => {
      const { id } = own(content.situations);
      const model = new AddSituationViewModel(await SituationClient.getDetailSituation(id));
      model.description.change({ title, images: [photoFile()] });
      await model.save();
      return async () => (await SituationClient.getDetailSituation(id)).title;
    },
  ],
  [
    "an introduction, with a link",
    "account/update-bio",
    async (world, biography) => {
      const form = new UpdateProfileViewModel(await UserClient.getUserFullProfile("2"));
      // The number differs between the two runs, so each of them has a link to change beside the
      // introduction: "Trước" takes 0987654321 and "Sau" takes 0912345678.
      form.change({ biography, phone: biography === "Sau" ? "0912345678" : "0987654321" });
      await form.save();
      return () => quan(world).biography;
    },
  ],
])("%s: the last change stays, also when a slow server was still at the one before", async (_, path, save) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  // A fault for each method, as the table does not say which one a case uses.
  world.switches.faults = (["POST", "PUT"] as const).map((method) => ({ path, method, delay: 500, times: 1 }));
  const first = save(world, "Trước");
  // The first change takes one of the two faults, so the list falls from 2 to 1 as soon as it has
  // arrived. Waiting for an empty list could last forever if the case uses just one method.
  await vi.waitUntil(() => world.switches.faults.length < 2);
  // The fault that is left must not slow the last change too, or there would be no older change
  // arriving late.
  world.switches.faults = [];
  const last = save(world, "Sau");
  // The slow one has to be over before the check; otherwise it could still overwrite the last
  // change unnoticed.
  await first;
  // The inner `await` gives the reader made by the last save, and calling it fetches what is
  // stored.
  expect(await (await last)()).toBe("Sau");
});

// `open` gives back the save without starting it, so the faults can be set once the editor has
// loaded.
test.each<readonly [what: string, cover: string, open: (world: World) => Promise<() => unknown>]>([
  [
    "campaign",
    "donate-target/c8/update-banner",
    async () => {
      const editor = new EditDonateTargetViewModel("c8");
      await editor.load();
      editor.information.change({ banner: photoFile() });
      return () => editor.save();
    },
  ],
  [
    "report of somebody in need",
    "circumstance/",
    async ({ content }) => {
      const model = new AddSituationViewModel(await SituationClient.getDetailSituation(own(content.situations).id));
      model.description.change({ thumbnail: photoFile() });
      return () => model.save();
    },
  ],
])("a %s whose save breaks off after its cover was taken counts as maybe saved", async (_, cover, open) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const save = await open(world);
  const { switches } = world;
  const breaksOff = (["POST", "PUT"] as const).map((method) => ({
    path: cover,
    method,
    // The request for the cover is answered, as this gives false. Reading it also replaces the
    // faults by one with neither a method nor a number of times, so the answers get lost from
    // there on. The save thus breaks off with its cover already at the server.
    get losesAnswer() {
      switches.faults = [{ path: "", losesAnswer: true }];
      return false;
    },
  }));
  switches.faults = breaksOff;
  await save();
  // A part has been saved, so the failure must not read as if nothing had arrived. Its first
  // argument is what the dialog is given to show.
  expect(vi.mocked(showFailure).mock.calls[0]![0]).toMatchObject({ isLost: true });
});

test("who saves a report anew whose photos may have arrived, or that was deleted since, reads so", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const situation = own(world.content.situations);
  const model = new AddSituationViewModel(await SituationClient.getDetailSituation(situation.id));
  model.description.change({ images: [photoFile()] });
  const lose = () => {
    // `times: 2` also takes the answer from the second try. With one lost answer the save would
    // recover by itself and show nothing.
    world.switches.faults = [{ path: "circumstance/v1/", method: "PUT", losesAnswer: true, times: 2 }];
    return model.save();
  };
  // With `namesFiles` off, the save ends in an `UnsureException`: whether the photos have arrived
  // stays open.
  world.switches.namesFiles = false;
  await lose();
  expect(showFailure).toHaveBeenCalledExactlyOnceWith(expect.any(UnsureException), undefined);

  // Again a save whose answers get lost, now with `namesFiles` on. What it shows is not checked
  // here; it just leaves the editor with a save of unknown outcome.
  world.switches.namesFiles = true;
  await lose();
  // Forgets the messages of both lost saves, so that the checks below count just those of the last
  // one.
  vi.clearAllMocks();
  // Deleted at the server after the editor was opened and saved. The next save has to give
  // undefined and tell that the page is not there, instead of showing a general failure.
  situation.deleted = true;
  expect(await model.save()).toBeUndefined();
  expect(showFailure).not.toHaveBeenCalled();
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.page-not-found-description"));
});

test("a save whose first steps take long leaves what was saved elsewhere meanwhile", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const { campaigns: all, spendingReports } = world.content;
  const target = all.find(({ owner }) => owner.username === "nangam")!;
  const editor = new EditDonateTargetViewModel(target.id);
  await editor.load();
  editor.information.change({ targetAmount: 9_000_000_000 });
  const report = spendingReports.find(({ owner }) => owner.username === "nangam")!;
  const spending = report.spendings[0]!;
  const known = await ExpenditureClient.detailExpenditure(spending.id);
  const values = valuesOf(known) as SpendingValues;
  // Each row holds the path of an early step, the save, the correction made on another phone, and
  // the check. The campaign is to get 9,000,000,000 here, but 900,000,000 is stored elsewhere
  // while the first step waits, so 900,000,000 has to stay. The spending does the same with
  // 1,200,000 against 12,000,000.
  for (const [path, save, correct, isRight] of [
    [
      "donate-target/check-syntax",
      () => editor.save(),
      () => (target.targetAmount = 900_000_000),
      () => target.targetAmount === 900_000_000,
    ],
    [
      "media",
      () => updateSpending(report.id, known, { ...values, amount: "1200000", images: [photoFile()] }),
      () => Object.assign(spending, { amount: 12_000_000 }),
      () => spending.amount === 12_000_000,
    ],
  ] as const) {
    // A placeholder that the next line replaces. The function given to `Promise` runs at once, so
    // `answer` opens the promise by the time it is called.
    let answer = () => {};
    const until = new Promise<void>((open) => (answer = open));
    // Holds the early step until `answer` is called. A fixed delay would not tell when the
    // correction has to happen.
    world.switches.faults = [{ path, until, times: 1 }];
    const saved = save();
    // The step has arrived and waits, so the correction surely falls after the save began and
    // before it goes on.
    await vi.waitUntil(() => world.switches.faults.length === 0);
    correct();
    answer();
    // The save itself counts as done, even though the amount from the other phone is the one that
    // stays.
    expect(await saved).toBeTruthy();
    expect(isRight()).toBe(true);
  }
});

test.each([
  ["where it is looked at", (post: PostInfo, photo: Media) => deletePhoto(post, photo)],
  [
    "in its editor",
    (post: PostInfo, { id }: Media) => {
      const edited = new EditedPhotoPost(post);
      // The editor only marks the photo as removed; `publish` is what sends it.
      edited.handleRemoveSelect(id);
      return edited.publish();
    },
  ],
])("a post keeps its last photo when another phone has removed the other one: %s", async (_, remove) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  await userProfileViewModelProvider.read().loadProfile();
  const post = world.content.posts.find((each) => each.owner.id === "2" && each.medias.length > 1)!;
  const [first, second] = post.medias;
  // Cut down to two photos, so that removing one elsewhere leaves exactly one.
  post.medias = [first!, second!];
  const shown = await PostClient.getPost(post.id);
  // The client still shows both photos, so by its own count another may go. At the server the
  // second is already the last, and it is the one about to be removed.
  post.medias = [second!];
  await remove(shown, shown.medias![1]!);
  // The server must still hold the photo, and the user is warned instead of the removal going
  // through.
  expect(post.medias).toEqual([second]);
  expect(showWarningMessage).toHaveBeenCalledWith(t("post.last-photo-stays"));
});

test("a campaign helps whom its page shows as chosen, also where an earlier choice was saved without an answer", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const [taken, added, addedElsewhere] = world.content.situations.map(({ id }) => id);
  campaign(world).situationIds = [taken!];
  const selection = new SituationSelection((await DonateClient.getDonateTarget("c8")).circumstances!);
  // Turns both choices round, so a second call undoes the first: `taken` goes out and `added`
  // comes in, then the reverse.
  const toggleBoth = async () => {
    for (const id of [taken!, added!]) selection.toggle(await SituationClient.getDetailSituation(id));
  };
  await toggleBoth();
  // Both tries lose their answer, so `saveFor` fails although the server has made the change and
  // now holds just `added`.
  world.switches.faults = [{ path: "donate-target/c8/update-circumstance", losesAnswer: true, times: 2 }];
  await expect(selection.saveFor("c8")).rejects.toThrow();
  expect(campaign(world).situationIds).toEqual([added]);
  campaign(world).situationIds.push(addedElsewhere!);
  // The page shows `taken` as chosen again and `added` as not, which is how it began. A selection
  // that took the failed save for not done would see nothing to send, and the server would keep
  // `added`.
  await toggleBoth();
  await selection.saveFor("c8");
  // The server goes from [added, addedElsewhere] to what the page shows, and still keeps the one
  // added elsewhere, of whom this page does not know.
  expect(new Set(campaign(world).situationIds)).toEqual(new Set([taken, addedElsewhere]));
});
