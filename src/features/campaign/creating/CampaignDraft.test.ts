import { beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { dayNumber, startOfDay } from "../../../core/formats/dates.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showFailure, showGeneralErrorDialog } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { removeSituation } from "../../situation/SituationList.ts";
import { donateTargetListProvider } from "../CampaignList.ts";
import { campaigns } from "../campaigns.ts";
import type { Information } from "../information/information.ts";
import { CampaignDraft, campaignDraft, dropDraft, type Beginning } from "./CampaignDraft.ts";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

/** Noon of the day that comes so many days after today. */
const inDays = (days: number) => new Date(startOfDay(dayNumber(new Date()) + days).getTime() + 12 * 3_600_000);

const place = { label: "Xã Tà Tổng, Lai Châu", region: "Lai Châu", county: "Huyện Mường Tè", locality: "Xã Tà Tổng" };

function filledIn(information: Partial<Information> = {}, beginning: Partial<Beginning> = {}): CampaignDraft {
  const draft = new CampaignDraft();
  const category = { id: "category-3", name: "Giáo dục" };
  draft.information.change({
    banner: photoFile(),
    name: "Lớp học trên mây",
    targetAmount: 50_000_000,
    endDate: inDays(30),
    place,
    category,
    ...information,
  });
  draft.beginning.change({ story: "a".repeat(250), bankAccountId: "account-3", ...beginning });
  return draft;
}

test("the first step tells one thing at a time, in the order of its fields, and a photo that is too large after the cover", async () => {
  const draft = new CampaignDraft();
  draft.beginning.change({ images: [photoFile(15 * 2 ** 20 + 1)] });
  const told = async () => {
    expect(await draft.checkInformation()).toBe(false);
    return Object.entries(draft.information.state.errors);
  };
  expect(await told()).toEqual([["banner", "Bạn chưa chọn ảnh bìa"]]);
  draft.information.change({ banner: photoFile() });
  expect(await told()).toEqual([]);
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith("Có ảnh quá lớn. Mỗi ảnh chỉ được tối đa 15 MB.");
  draft.beginning.change({ images: [photoFile(15 * 2 ** 20)] });
  for (const [field, value] of [
    ["name", "A"],
    ["targetAmount", 0],
    ["place", place],
    ["category", { id: "category-1" }],
    ["targetAmount", 1],
  ] as const) {
    expect((await told()).map(([wrong]) => wrong)).toEqual([field]);
    draft.information.change({ [field]: value });
  }
  draft.information.change({ endDate: inDays(1) });
  expect(await draft.checkInformation()).toBe(true);
});

test.each([
  [90, 0],
  [91, 1],
  [undefined, 1],
])("an end in %s days asks %i times", async (days, times) => {
  const draft = filledIn({ endDate: days === undefined ? undefined : inDays(days) });
  vi.mocked(ask).mockResolvedValue(false);
  expect(await draft.checkInformation()).toBe(times === 0);
  expect(ask).toHaveBeenCalledTimes(times);
});

test("a code goes out in capitals with single blanks once it is free, and none needs no check", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  world.content.campaigns[0]!.syntax = "DA CO";
  const draft = filledIn();
  for (const [typed, error] of [
    ["ab c", "Mã cần ít nhất 4 chữ cái hoặc chữ số"],
    ["abcd-e", "Mã chỉ gồm chữ cái không dấu, chữ số và dấu cách"],
    ["da  co", "Mã này đã có chiến dịch khác dùng"],
  ] as const) {
    draft.beginning.change({ syntax: typed });
    expect(await draft.checkAccount()).toBe(false);
    expect(draft.beginning.state.errors).toEqual({ syntax: error });
  }
  draft.beginning.change({ syntax: " ab  cd " });
  expect(await draft.checkAccount()).toBe(true);
  expect(draft.beginning.state.values.syntax).toBe("AB CD");

  world.switches.faults = [{ path: "donate-target/check-syntax", status: 500 }];
  expect(await draft.checkAccount()).toBe(false);
  expect(showFailure).toHaveBeenCalledOnce();
  draft.beginning.change({ syntax: "   " });
  expect(await draft.checkAccount()).toBe(true);
});

test("a campaign is published with all that was said, and what fails costs nothing of it", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const before = world.content.campaigns.length;
  const running = donateTargetListProvider({ userId: "3", status: "ON_GOING" }).read();
  await running.reload();
  const draft = filledIn(
    {},
    {
      images: [photoFile(), photoFile(4)],
      situations: world.content.situations.slice(0, 2).map(({ id }) => ({ id }) as never),
      syntax: "lop hoc",
      enableCompanion: false,
      autoConfirm: false,
    },
  );
  const { values } = draft.beginning.state;
  world.switches.faults = [
    { path: "media/session", status: 500, times: 1 },
    { path: "donate-target/v1", status: 500, times: 1 },
  ];
  expect(await draft.publish()).toBeUndefined();
  const again = draft.publish();
  const elsewhere = navigator.open(undefined);
  expect(await again).toBeUndefined();
  elsewhere.close();
  expect(vi.mocked(showFailure).mock.calls.map(([, words]) => words)).toEqual([
    undefined,
    t("error.earlier-may-have-failed"),
  ]);
  expect(world.content.campaigns).toHaveLength(before);
  expect(draft.beginning.state.values).toBe(values);
  expect(draft.isBegun).toBe(true);

  const [created] = await Promise.all([draft.publish(), draft.publish()]);
  expect(draft.isBegun).toBe(false); // whose sign-in runs out while they share it isn't asked to go on
  expect(world.content.campaigns).toHaveLength(before + 1);
  expect(world.content.campaigns.at(-1)).toMatchObject({
    name: "Lớp học trên mây",
    targetAmount: 50_000_000,
    description: values.story,
    syntax: "LOP HOC",
    medias: { length: 2 },
    situationIds: values.situations!.map(({ id }) => id),
    category: "EDUCATION",
    enableCompanion: false,
    autoConfirm: false,
    address: place.label,
    account: { id: "account-3" },
    place: { province: "Lai Châu", lat: null, lng: null },
    end: startOfDay(dayNumber(new Date()) + 31).getTime() - 1000,
  });
  expect(campaigns.get(created!.id)).toMatchObject({ name: "Lớp học trên mây" });
  await vi.waitFor(() => expect(running.state.items).toContainEqual(expect.objectContaining({ id: created!.id })));
  expect(showGeneralErrorDialog).not.toHaveBeenCalled();
});

test.each([
  ["its own code", { syntax: "lop hoc" }],
  ["none", {}],
])("a campaign with %s is there once although the answer got lost", async (_, beginning) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const lost = { path: "donate-target/v1", losesAnswer: true, times: 1 };
  const made = () => world.content.campaigns.filter(({ name, deleted }) => name === "Lớp học trên mây" && !deleted);

  world.switches.faults = [lost, { path: "user/3/donate-target", status: 500, times: 1 }];
  const draft = filledIn({}, { images: [photoFile()], ...beginning });
  expect(await draft.publish()).toBeUndefined();
  expect(showFailure).toHaveBeenCalledOnce();
  expect(await draft.checkAccount()).toBe(true); // who looks through the steps again comes back here
  const created = await draft.publish();
  expect(made()).toMatchObject([{ id: created!.id, medias: { length: 1 } }]);
  expect(created!.medias).toHaveLength(1);

  // Where the server can be asked at once, nobody hears of it.
  made()[0]!.deleted = true;
  world.switches.faults = [lost];
  expect(await filledIn({}, beginning).publish()).toBeDefined();
  expect(made()).toHaveLength(1);
  expect(showFailure).toHaveBeenCalledOnce();

  // Nor where the browser sent it twice, and the server has refused the second.
  made()[0]!.deleted = true;
  world.switches.faults = [{ path: "donate-target/v1", arrivesTwice: true, times: 1 }];
  expect(await filledIn({}, { images: [photoFile()], ...beginning }).publish()).toBeDefined();
  expect(made()).toHaveLength(1);
});

test.each([
  ["its own code", { syntax: "lop hoc" }],
  ["none", {}],
])("what was edited after a lost answer is what the one campaign says, with %s", async (_, beginning) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  vi.mocked(ask).mockResolvedValue(true); // the first one is theirs
  const before = world.content.campaigns.length;
  const made = () => world.content.campaigns.slice(before).filter(({ deleted }) => !deleted);
  for (const [information, edited] of [
    [{ name: "Lớp học trong mây" }, {}],
    [{ targetAmount: 60_000_000 }, {}],
    [{}, { syntax: "lop moi", story: "b".repeat(250) }],
  ] as const) {
    const draft = filledIn({}, beginning);
    world.switches.faults = [
      { path: "donate-target/v1", losesAnswer: true, times: 1 },
      { path: "user/3/donate-target", status: 500 },
    ];
    expect(await draft.publish()).toBeUndefined();
    world.switches.faults = [];
    draft.information.change(information);
    draft.beginning.change(edited);
    expect(await draft.checkAccount()).toBe(true);
    const published = await draft.publish();
    const { name, targetAmount } = draft.information.state.values;
    expect(made()).toMatchObject([
      { id: published!.id, name, targetAmount, description: draft.beginning.state.values.story },
    ]);
    made()[0]!.deleted = true;
  }
});

test("a campaign that got a gift although its answer got lost stays the only one, with all that the server lets change", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  vi.mocked(ask).mockResolvedValue(true); // the first one is theirs
  const before = world.content.campaigns.length;
  world.switches.faults = [
    { path: "donate-target/v1", losesAnswer: true, times: 1 },
    { path: "user/3/donate-target", status: 500, times: 1 },
  ];
  const draft = filledIn();
  expect(await draft.publish()).toBeUndefined();
  const made = world.content.campaigns.at(-1)!;
  giftsOf(made).push(giftsOf(world.content.campaigns[0]!)[0]!);
  draft.information.change({ name: "Lớp học trong mây" });
  draft.beginning.change({ syntax: world.content.campaigns[0]!.syntax });
  expect(await draft.publish()).toMatchObject({ id: made.id, name: "Lớp học trong mây", syntax: made.syntax });
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith("Mã này đã có chiến dịch khác dùng");
  expect(world.content.campaigns).toHaveLength(before + 1);
});

test("whose campaign keeps its first name, as people have given to it, reads that", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  vi.mocked(ask).mockResolvedValue(true);
  world.switches.faults = [
    { path: "donate-target/v1", losesAnswer: true, times: 1 },
    { path: "user/3/donate-target", status: 500, times: 1 },
  ];
  const draft = filledIn();
  expect(await draft.publish()).toBeUndefined();
  const { id, name } = world.content.campaigns.at(-1)!;
  draft.information.change({ name: "Lớp học trong mây" });
  const body = { code: 1, error_code: "donate-target-has-been-donate" };
  world.switches.faults = [{ path: `donate-target/${id}/v1`, status: 400, body }];
  vi.mocked(showFailure).mockClear();
  expect(await draft.publish()).toMatchObject({ id, name });
  expect(showFailure).toHaveBeenCalledExactlyOnceWith(
    expect.any(BusinessException),
    "Chiến dịch đã có người ủng hộ hoặc đã kết thúc, nên bạn không đổi được tên và số tiền.",
  );
});

test.each([
  ["money is to go elsewhere", { bankAccountId: "account-4" }, true],
  ["it is overwritten with another one", { story: "b".repeat(250), images: [photoFile(5)] }, false],
])("a campaign whose answer got lost stays as it is when %s", async (_, changes, theirAnswer) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  vi.mocked(ask).mockResolvedValue(theirAnswer);
  world.switches.faults = [
    { path: "donate-target/v1", losesAnswer: true, times: 1 },
    { path: "user/3/donate-target", status: 500, times: 1 },
  ];
  const draft = filledIn({}, { images: [photoFile(4)], syntax: "lop hoc" });
  expect(await draft.publish()).toBeUndefined();
  const made = structuredClone(world.content.campaigns.at(-1)!);
  draft.beginning.change({ syntax: "lop moi", ...changes });
  const published = await draft.publish();
  expect(ask).toHaveBeenCalledOnce();
  expect(world.content.campaigns.find(({ id }) => id === made.id)).toEqual(made);
  expect(Boolean(published)).toBe(!theirAnswer); // who rather looks at the first one publishes nothing yet
});

test("a campaign whose name is changed and changed back while answers get lost has the last one", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  vi.mocked(ask).mockResolvedValue(true);
  const draft = filledIn();
  const before = world.content.campaigns.length;
  const lost = { path: "donate-target", method: "POST", losesAnswer: true } as const;
  for (const [name, faults] of [
    ["Lớp học trên mây", [lost, { path: "user/", status: 500 }]],
    ["Lớp học trên núi", [lost]],
    ["Lớp học trên mây", []],
  ] as const) {
    draft.information.change({ name });
    world.switches.faults = [...faults];
    expect(Boolean(await draft.publish())).toBe(faults.length === 0);
    expect(world.content.campaigns.slice(before)).toMatchObject([{ name }]);
  }
});

test("a campaign of the same name that was published just before is another one", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const first = await filledIn().publish();
  const draft = filledIn();
  world.switches.faults = [{ path: "donate-target/v1", status: 500, times: 1 }];
  expect(await draft.publish()).toBeUndefined();
  draft.information.change({ targetAmount: 60_000_000 });
  const second = await draft.publish();
  expect(second!.id).not.toBe(first!.id);
  expect(world.content.campaigns.filter(({ deleted }) => !deleted).slice(-2)).toMatchObject([
    { id: first!.id, targetAmount: 50_000_000 },
    { id: second!.id, targetAmount: 60_000_000 },
  ]);
});

test("somebody in need whose report was deleted since they were chosen keeps no campaign from being published", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const [helped, gone] = world.content.situations;
  const draft = filledIn({}, { situations: [helped, gone].map((each) => ({ id: each!.id }) as never) });
  gone!.deleted = true;
  removeSituation(gone!.id);
  expect(await draft.publish()).toBeDefined();
  expect(world.content.campaigns.at(-1)).toMatchObject({ situationIds: [helped!.id] });
});

test("what has become wrong since its step is named when it is published, and marked there", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const draft = filledIn({ endDate: inDays(-1) }, { syntax: "da co" });
  expect(await draft.publish()).toBeUndefined();
  expect(draft.information.state.errors).toEqual({ endDate: "Ngày kết thúc phải từ hôm nay trở đi" });
  draft.information.change({ endDate: inDays(1) });
  world.content.campaigns[0]!.syntax = "DA CO";
  expect(await draft.publish()).toBeUndefined();
  expect(draft.beginning.state.errors).toEqual({ syntax: "Mã này đã có chiến dịch khác dùng" });
  expect(vi.mocked(showErrorMessage).mock.calls).toEqual([
    ["Ngày kết thúc phải từ hôm nay trở đi"],
    ["Mã này đã có chiến dịch khác dùng"],
  ]);
  expect(showFailure).not.toHaveBeenCalled();
});

test("a draft outlives a sign-in that ran out, but only for the person who wrote it", async () => {
  await using world = await startBackend();
  const draftOf = async (name: string) => {
    await signIn(world, name);
    await userProfileViewModelProvider.read().loadProfile();
    return campaignDraft();
  };
  const draft = await draftOf("nangam");
  expect(campaignDraft()).toBe(draft);
  await logoutLocal();
  expect(await draftOf("nangam")).toBe(draft);
  expect(await draftOf("quan")).not.toBe(draft);
  dropDraft();
  expect(await draftOf("nangam")).toBe(draft);
  dropDraft();
});

test("who corrects a campaign whose answer got lost changes only that, and leaves what another phone has made of it", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  vi.mocked(ask).mockResolvedValue(true); // the first one is theirs
  const [chosen, dropped, found, late] = world.content.situations.map(({ id }) => ({ id }));
  const [kept, removed, added] = [photoFile(), photoFile(), photoFile()];
  const draft = filledIn({}, { images: [kept, removed], situations: [chosen!, dropped!] });
  world.switches.faults = [
    { path: "donate-target/v1", losesAnswer: true, times: 1 },
    { path: "user/3/donate-target", status: 500, times: 1 },
  ];
  expect(await draft.publish()).toBeUndefined();
  const made = world.content.campaigns.at(-1)!;
  const [first] = made.medias;
  const theirs = { ...first!, id: "theirs" };
  const end = inDays(60).getTime();
  const situationIds = [...made.situationIds, found!.id];
  Object.assign(made, { end, syntax: "MA MOI", medias: [...made.medias, theirs], situationIds });

  draft.beginning.change({ images: [kept, added], situations: [chosen!, late!] });
  for (const [name, faults] of [
    ["Lớp học trên núi", [{ path: "donate-target", method: "POST", losesAnswer: true }]],
    ["Lớp học trên mây", []],
  ] as const) {
    draft.information.change({ name });
    world.switches.faults = [...faults];
    await draft.publish();
    expect(made).toMatchObject({ name, syntax: "MA MOI" });
    expect(dayNumber(new Date(made.end!))).toBe(dayNumber(new Date(end)));
  }
  expect(made.medias).toEqual([first, theirs, expect.anything()]);
  expect(made.situationIds).toEqual([chosen!.id, found!.id, late!.id]);
});
