/*
 * Runs ReportDraft, SpendingForm and the calls that edit or remove a spending against a backend in
 * the same process, so that a test can read and alter what is stored through world.content, as
 * another phone would. Tests that reach the backend start a world and sign in first, and set
 * world.switches.faults before the request that is to go wrong. A fault refuses a request, drops
 * the answer to one that was stored, or lets one arrive twice. After a failed save comes another
 * one, on the same draft or on one begun from it, and the stored content shows whether anything
 * was doubled or lost.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import type { World } from "../../../../backend/world.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { removeSituation } from "../../situation/SituationList.ts";
import { DistributionReportClient } from "../DistributionReportClient.ts";
import { ExpenditureClient } from "../ExpenditureClient.ts";
import { reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";
import { removeSpending, updateSpending } from "../spending/saveSpending.ts";
import { SpendingForm } from "../spending/SpendingForm.ts";
import { spendings } from "../spendings.ts";
import { ReportDraft } from "./ReportDraft.ts";

// Vitest hoists these calls above the imports, so ReportDraft already gets the mocked dialogs, and
// a test decides with mockResolvedValue what the user answers to ask.
vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

// The void matters: Vitest takes a function returned from beforeEach for a cleanup, and a spy is a
// function, so it would be called after each test.
beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const DATE = formatServerDate("2024-03-05T10:20:30");
/**
 * The amount is a string of digits, as the form holds it. It is stored as the number 1_500_000,
 * which is what the tests compare with.
 */
const SPENT = { date: DATE, amount: "1500000", content: "Thuê xe tải" };

test("a report whose first spending fails is kept, and saving again adds to it what was edited since", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  // The draft looks its campaign up in campaigns when it is built, and create writes the new
  // report's id to it there, so the campaign has to be kept before both.
  campaigns.keepWhole(await DonateClient.getDonateTarget("c7"));
  const told: string[] = [];
  reportChange.sub(({ reportId }) => void told.push(reportId));
  const draft = new ReportDraft({ donateTargetId: "c7" });
  draft.report.change({ description: "Lần đầu" });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change({ ...SPENT, images: [photoFile()] });
  // With times: 1 only the first spending is refused. The next save meets no fault.
  world.switches.faults = [{ path: "/api/frontend/expenditure", status: 500, times: 1 }];
  await expect(draft.save()).rejects.toThrow();
  const report = world.content.spendingReports[0]!;
  // The draft sends an empty intendAmount for a campaign, so this number is the backend's own. It
  // must survive the second save, which corrects nothing but the description.
  const plan = report.intendAmount;
  // create broadcasts the report and links it to the campaign before the spending is sent. Both
  // have happened although save rejected.
  expect([told, campaigns.get("c7")!.distributionReportId]).toEqual([[report.id], report.id]);
  expect(plan).toBeGreaterThan(0);

  draft.report.change({ description: "Lần hai" });
  // The draft still holds the report it made, so this save skips create, sends "Lần hai" in the
  // place of "Lần đầu" and adds the spending to the same id.
  expect(await draft.save()).toMatchObject({ reportId: report.id });
  expect(world.content.spendingReports.filter(({ campaign }) => campaign?.id === "c7")).toEqual([report]);
  expect(report).toMatchObject({
    description: "Lần hai",
    intendAmount: plan,
    spendings: [{ link: null, medias: [{}] }],
  });
  // The client's total may be brought up to date only after save has resolved, hence the waiting.
  await vi.waitFor(() => expect(reports.get(report.id)?.totalAmountSpent).toBe(1_500_000));
});

test("who corrects a report whose first spending failed leaves what another phone has made of the rest", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = new ReportDraft({});
  draft.report.change({ name: "Quà Tết", intendAmount: "5000000" });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change(SPENT);
  world.switches.faults = [{ path: "expenditure", status: 500, times: 1 }];
  await expect(draft.save()).rejects.toThrow();
  const [report] = world.content.spendingReports;
  // The draft doesn't learn of this name. It compares what is typed with the report as it was
  // made, where both names are "Quà Tết", so the name is no edit and only the description is laid
  // over the report read anew.
  report!.name = "Quà Tết 2024";
  draft.report.change({ description: "Năm mới" });
  await draft.save();
  expect(report).toMatchObject({ name: "Quà Tết 2024", description: "Năm mới", intendAmount: 5_000_000 });
});

// With nothing typed, the form takes over the description it finds. Typed words go below it on a
// new line, and nobody is asked, because this draft has not yet sent a description of its own.
test.each([
  [undefined, "Lần đầu"],
  ["Lợp mái", "Lần đầu\nLợp mái"],
])("a campaign's report that another phone has made meanwhile keeps what it told, beside %s", async (typed, kept) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  campaigns.keepWhole(await DonateClient.getDonateTarget("c7"));
  const draft = new ReportDraft({ donateTargetId: "c7" });
  const told = { type: "DONATE_TARGET", name: "", description: "Lần đầu", intendAmount: "" } as const;
  // This goes past the draft, which was built before and holds no report. It finds this one only
  // by reading the campaign again when it saves.
  const { id } = await DistributionReportClient.createDistributionReport({ ...told, donateTargetId: "c7" });
  if (typed) draft.report.change({ description: typed });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change(SPENT);
  const saved = draft.save();
  draft.dispose(); // who waits no more loses nothing of it
  expect(await saved).toMatchObject({ reportId: id });
  expect(world.content.spendingReports[0]).toMatchObject({ id, description: kept, spendings: [{}] });
  expect(campaigns.get("c7")!.distributionReportId).toBe(id);
});

/** The first report of a campaign. */
function roofs(): ReportDraft {
  const draft = new ReportDraft({ donateTargetId: "c7" });
  draft.report.change({ description: "Lợp mái" });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change(SPENT);
  return draft;
}

/** It has arrived, and nobody can look. */
async function loseAnswer(world: World, draft: ReportDraft): Promise<void> {
  // The report is stored, but both its answer and the look for it fail, so save must reject
  // without knowing. By then the draft has noted the description it sent, and therefore the next
  // save treats a differing one as possibly corrected.
  world.switches.faults = [
    { path: "distribution-report", method: "POST", losesAnswer: true, times: 1 },
    { path: "distribution-report", method: "GET", status: 500, times: 1 },
  ];
  await expect(draft.save()).rejects.toThrow();
}

test("a campaign's report whose answer got lost says what its author has made of it since", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = roofs();
  await loseAnswer(world, draft);
  // The stored words are still "Lợp mái", the same as those sent by the lost try. They count as
  // the author's own, so the new text replaces them without a question.
  draft.report.change({ description: "Lợp mái và sân" });
  expect(await draft.save()).toBeDefined();
  expect(world.content.spendingReports[0]).toMatchObject({ description: "Lợp mái và sân", spendings: [{}] });

  // A browser that sends it twice hears of the second one alone, and so does who is a moment later than another phone.
  world.content.spendingReports.shift();
  const next = roofs();
  world.switches.faults = [{ path: "distribution-report", method: "POST", arrivesTwice: true, times: 1 }];
  // The second copy meets a campaign that has its report by then. That report is looked up through
  // the campaign and accepted without comparing words, since a campaign has one.
  expect(await next.save()).toBeDefined();
  expect(world.content.spendingReports[0]).toMatchObject({ description: "Lợp mái", spendings: [{}] });
});

// The columns are what the report says by now, whether the user wants their words added, and what
// must remain. The draft sent "Lợp mái", so "Lợp tôn" differs and ask decides: no keeps "Lợp tôn",
// yes gives both lines. The empty row shows that a description somebody cleared is a correction
// too, and isn't filled again.
test.each([
  ["Lợp tôn", false, "Lợp tôn"],
  ["", false, ""],
  ["Lợp tôn", true, "Lợp tôn\nLợp mái"],
])("who has corrected a report since its answer got lost decides what it says: %j", async (there, isAdded, kept) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = roofs();
  await loseAnswer(world, draft);
  const [report] = world.content.spendingReports;
  report!.description = there;
  vi.mocked(ask).mockResolvedValue(isAdded);
  expect(await draft.save()).toBeDefined();
  expect(world.content.spendingReports[0]).toMatchObject({ description: kept, spendings: [{}] });
});

test("a report and its spending are there once although their answers got lost, and as they were edited since", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  // Puts the user where userLogged() finds them. The search for a report that may have arrived
  // needs its author's id.
  await userProfileViewModelProvider.read().loadProfile();
  // Used as a pair, lost and unread leave a save unable to tell whether its request arrived. Used
  // alone, lost lets it find out within the same save.
  const lost = (path: string) => ({ path, method: "POST", losesAnswer: true, times: 1 }) as const;
  const unread = (path: string) => ({ path, method: "GET", status: 500, times: 1 }) as const;
  vi.mocked(ask).mockResolvedValue(true); // the first one is theirs
  const draft = new ReportDraft({});
  draft.report.change({ name: "Quà Tết", intendAmount: "5000000" });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change({ ...SPENT, images: [photoFile()] });
  // Looks for the description because the name changes on the way from "Quà Tết" to "Quà Tết
  // 2024". It is a function so that each call filters the list as it is by then.
  const made = () => world.content.spendingReports.filter(({ description }) => description === "Năm mới");
  draft.report.change({ description: "Năm mới" });

  world.switches.faults = [lost("distribution-report"), unread("distribution-report")];
  await expect(draft.save()).rejects.toThrow();
  // Edited after the lost try, so the stored report still has the old name. The next save has to
  // recognise it all the same and rename it, instead of making another.
  draft.report.change({ name: "Quà Tết 2024" });
  world.switches.faults = [lost("expenditure"), unread("expenditure/search")];
  await expect(draft.save()).rejects.toThrow();
  // Now the spending is the one in doubt. The amount goes from 1500000 to 150000 and a second
  // photo joins the one already sent.
  draft.spending.change({ amount: "150000", images: [...draft.spending.state.values.images!, photoFile()] });
  const { spending } = (await draft.save())!;
  expect(spending.amount).toBe(150_000);
  // One report with one spending, and two photos: the first must not be uploaded again beside the
  // new one.
  expect(made()).toMatchObject([{ name: "Quà Tết 2024", spendings: [{ amount: 150_000, medias: { length: 2 } }] }]);

  // Where the server can be asked at once, nobody hears of it.
  world.switches.faults = [lost("distribution-report"), lost("expenditure")];
  // A draft of its own with the same words has to make a second report. The first can't be
  // mistaken for it, because a report on which money was spent, here 150_000, no longer counts as
  // one just made.
  const other = new ReportDraft({});
  other.report.change(draft.report.state.values);
  other.spending.change(draft.spending.state.values);
  expect(await other.save()).toBeDefined();
  expect(made()).toMatchObject([{ spendings: [{}] }, { spendings: [{}] }]);
});

test("what was filled in goes on after a sign-in that ran out, in the report that was made before", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const draft = new ReportDraft({});
  draft.report.change({ name: "Quà Tết", intendAmount: "5000000" });
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change(SPENT);
  world.switches.faults = [{ path: "/api/frontend/expenditure", status: 500, times: 1 }];
  await expect(draft.save()).rejects.toThrow();
  await logoutLocal();
  // A disposed draft can still be handed on as begun: the next one reads its values and its
  // report, and shares what it remembers of requests already sent.
  draft.dispose();

  await signIn(world, "quan");
  const again = new ReportDraft({ begun: draft });
  expect(again.spending.state.values).toEqual({ kind: "BY_PAID_FOR_ACTIVITY", ...SPENT });
  // Going to another kind and back must lose nothing that was filled in, so the amount is still
  // there when it is saved.
  again.spending.chooseKind("BY_ARTIFACTS");
  again.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  await again.save();
  // A single match proves that the spending went into the report made before the sign-in ran out.
  const made = world.content.spendingReports.filter(({ name }) => name === "Quà Tết");
  expect(made).toMatchObject([{ spendings: [{ type: 3, amount: 1_500_000 }] }]);
});

test.each(["distribution-report", "expenditure"])(
  "what may have arrived is there once after a sign-in that ran out, too: %s",
  async (path) => {
    await using world = await startBackend();
    await signIn(world, "quan");
    await userProfileViewModelProvider.read().loadProfile();
    const draft = new ReportDraft({});
    draft.report.change({ name: "Quà Tết", intendAmount: "5000000" });
    draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
    draft.spending.change(SPENT);
    // Without times the reads go on failing until the faults are emptied below, so the first draft
    // ends in doubt about its report in one run and about its spending in the other.
    world.switches.faults = [
      { path, method: "POST", losesAnswer: true, times: 1 },
      { path, method: "GET", status: 500 },
    ];
    await expect(draft.save()).rejects.toThrow();
    world.switches.faults = [];
    await logoutLocal();
    draft.dispose();

    await signIn(world, "quan");
    await userProfileViewModelProvider.read().loadProfile();
    // The new draft goes on with the createOnce and addSpending of the old one. With fresh ones it
    // wouldn't know that something may have arrived, and could send it a second time.
    expect(await new ReportDraft({ begun: draft }).save()).toBeDefined();
    const made = world.content.spendingReports.filter(({ name }) => name === "Quà Tết");
    expect(made).toMatchObject([{ spendings: [{ amount: 1_500_000 }] }]);
  },
);

test("all that is missing is marked at once, in the order of each kind's form", async () => {
  const form = new SpendingForm();
  // Object.keys gives the errors in the order they were set, so comparing the lists checks the
  // order of the fields as well.
  const wrong = () => {
    form.check();
    return Object.keys(form.state.errors);
  };
  expect(wrong()).toEqual(["date", "name", "quantity", "unit", "amount", "content"]);
  // A quantity of "0" passes, while twenty nines are too much for an amount, a lone space counts
  // as no content, and the link is none. The date is still missing.
  form.change({ name: "Gạo", quantity: "0", unit: "bao", amount: "9".repeat(20), content: " ", link: "khong phai" });
  expect(wrong()).toEqual(["date", "amount", "content", "link"]);
  // This kind has no link field, so the bad link is no longer reported, and a place is asked for
  // instead.
  form.chooseKind("BY_DISTRIBUTE_TO_LOCATION");
  expect(wrong()).toEqual(["date", "content", "amount", "place"]);
  form.chooseKind("BY_PAID_FOR_ACTIVITY");
  form.change(SPENT);
  expect(wrong()).toEqual([]);

  const draft = new ReportDraft({});
  // The entries are evaluated from left to right, so check() has set the errors before they are
  // read. The description isn't required.
  expect([draft.report.check(), Object.keys(draft.report.state.errors)]).toEqual([false, ["name", "intendAmount"]]);
  expect(draft.isChanged).toBe(false);
  // Choosing a kind is no loss when one leaves, so isChanged stays false until a field is filled
  // in.
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  expect(draft.isChanged).toBe(false);
  draft.spending.change({ note: "Có hóa đơn" });
  expect(draft.isChanged).toBe(true);
});

test("the server gets only what belongs to the kind, and an edit loses nothing that it didn't touch", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const report = world.content.spendingReports.find(({ id }) => id === "report-u1")!;
  const draft = new ReportDraft({ reportId: report.id });
  const place = { label: "Xã Y Tý", region: "Lào Cai", county: "huyện Bát Xát" };
  const [helped, gone] = world.content.situations;
  draft.spending.change({ ...SPENT, name: "Gạo", quantity: "12", link: "cuahang.vn", note: "Ghi chú", place });
  draft.spending.change({ situations: [helped, gone].map((each) => ({ id: each!.id }) as never) });
  // The situation disappears after it was picked in the draft. Saving has to drop its id and keep
  // the other one.
  gone!.deleted = true;
  removeSituation(gone!.id);
  draft.spending.chooseKind("BY_DISTRIBUTE_TO_LOCATION");
  const { spending } = (await draft.save())!;
  const stored = report.spendings[0]!;
  // Name, quantity, link and note were filled in for goods. Under this kind they are stored empty,
  // the quantity as 0.
  expect(stored).toMatchObject({ type: 2, name: "", quantity: 0, link: "", note: "", date: DATE.getTime() });
  // The region is stored as province and the county as district. The parts nobody filled in become
  // "" or null, and the label isn't stored.
  const placed = { province: "Lào Cai", district: "huyện Bát Xát", ward: "", lat: null, lng: null };
  expect([stored.place, stored.situationIds]).toEqual([placed, [helped!.id]]);

  const loaded = await ExpenditureClient.detailExpenditure(spending.id);
  const form = new SpendingForm(loaded);
  // An empty list is an edit that takes all situations away, whereas place and date, which aren't
  // mentioned, must stay.
  form.change({ content: "Trao gạo", situations: [] });
  expect(await form.submit((values) => updateSpending(report.id, loaded, values))).toBeDefined();
  expect(stored).toMatchObject({ content: "Trao gạo", place: placed, date: DATE.getTime(), situationIds: [] });
  expect(spendings.get(spending.id)?.content).toBe("Trao gạo");

  const goods = { ...SPENT, name: "Gạo", quantity: "12", unit: "bao", link: "cuahang.vn" };
  const more = new ReportDraft({ reportId: report.id });
  more.spending.change(goods);
  const bought = (await more.save())!.spending;
  const edited = new SpendingForm(bought);
  // Clearing a field has to count as an edit: "" must replace "cuahang.vn" and not pass for a
  // field left alone.
  edited.change({ link: "" });
  await edited.submit((values) => updateSpending(report.id, bought, values));
  expect(spendings.get(bought.id)).toMatchObject({ name: "Gạo", link: "" });

  const theirs = world.content.spendingReports.find(({ id }) => id === "report-u3")!.spendings[0]!;
  // A refusal must reach the caller. The removal below, of a spending that is already gone, has to
  // succeed and clear it from the client.
  await expect(removeSpending("report-u3", await ExpenditureClient.detailExpenditure(theirs.id))).rejects.toThrow();
  await ExpenditureClient.deleteExpenditure(spending.id); // its answer is lost
  await removeSpending(report.id, spending);
  expect(report.spendings).not.toContain(stored);
  expect(spendings.latest(loaded)).toBeUndefined();
});

test("who corrects a spending whose answer got lost changes only that, and leaves what another phone has made of it", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  vi.mocked(ask).mockResolvedValue(true); // the first one is theirs
  const draft = new ReportDraft({ donateTargetId: "c7" });
  const [kept, removed, added] = [photoFile(), photoFile(), photoFile()];
  draft.spending.chooseKind("BY_PAID_FOR_ACTIVITY");
  draft.spending.change({ ...SPENT, images: [kept, removed] });
  const unread = { path: "expenditure/search", method: "GET", status: 500, times: 1 } as const;
  world.switches.faults = [{ path: "expenditure", method: "POST", losesAnswer: true, times: 1 }, unread];
  await expect(draft.save()).rejects.toThrow();
  const [made] = world.content.spendingReports[0]!.spendings;
  const [first] = made!.medias;
  const theirs = { ...first!, id: "theirs" };
  // Changes the stored object in place, so made goes on showing what the backend holds: the photos
  // kept, removed and theirs, and a note the draft doesn't know.
  Object.assign(made!, { note: "Đã trả", medias: [...made!.medias, theirs] });

  // The first round stores 1_600_000 but loses the answer. The second goes back to 1_500_000,
  // which equals the amount first sent and must be sent nevertheless.
  for (const [amount, faults] of [
    ["1600000", [{ path: "expenditure", method: "PUT", losesAnswer: true }]],
    [SPENT.amount, []],
  ] as const) {
    draft.spending.change({ amount, images: [kept, added] });
    world.switches.faults = [...faults];
    // Whether this rejects doesn't matter here; what is stored afterwards does.
    await draft.save().catch(() => {});
    expect(made).toMatchObject({ amount: Number(amount), note: "Đã trả" });
    // The removed photo is gone, theirs stays, and the added one is there once, even after the
    // round that repeats it.
    expect(made!.medias).toEqual([first, theirs, expect.anything()]);
  }
});
