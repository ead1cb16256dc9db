/*
 * Runs PersonalInfoForm against a backend started anew in each test. The tests look at what a save
 * sends, what the checks find wrong, and how edits and newly loaded values come together. Writing
 * to world.person plays a change made elsewhere, which the form learns of only when the profile is
 * loaded again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { UserClient } from "../UserClient.ts";
import { userProfileViewModelProvider } from "../UserProfileViewModel.ts";
import { PersonalInfoForm, type PersonalInfo } from "./PersonalInfoForm.ts";

// Mocks the dialogs, so that a shown failure can be counted without one opening. Vitest hoists
// this call above the imports.
vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

// Without clearing, toHaveBeenCalledOnce would also count the calls of earlier tests.
beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const loadForm = async () => new PersonalInfoForm(await UserClient.loadUserProfile());
/**
 * A Date, as the form holds it. On saving it becomes the text "1990-03-05" again.
 */
const born = formatServerDate("1990-03-05");

test("what the form hides goes back as it came, what was never filled in as null, and what was emptied as empty", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const quan = world.person("quan")!;
  // The form below touches none of these, so they show whether unedited values survive a save.
  quan.details = { ...quan.details, website: "example.org/cu", address: "Hà Nội", gender: "FEMALE" };
  const save = vi.spyOn(UserClient, "saveUserProfile");
  const form = await loadForm();
  // The spaces around the name are there to be trimmed, and the empty contactEmail to be told
  // apart from null.
  form.change({ fullname: " Trần Minh Quân 2 ", dateOfBirth: born, contactEmail: "", phone: "113" });
  form.change({ facebook: "Https://example.org/quan", youtube: "example.org/phim" });
  // The server doesn't take this old website, so the answer is left to the check of what was sent.
  save.mockResolvedValueOnce(undefined);
  expect(await form.save()).toBe(true);
  expect(save).toHaveBeenCalledOnce();
  expect(await save.mock.lastCall?.[0]()).toMatchObject({
    fullname: "Trần Minh Quân 2",
    gender: "FEMALE",
    dateOfBirth: "1990-03-05",
    facebook: "https://example.org/quan",
    youtube: "https://example.org/phim",
    tiktok: null,
    contactEmail: "",
    website: "example.org/cu",
    phone: "113",
    representative: null,
    fieldOfActivity: null,
    address: "Hà Nội",
  });
  // Otherwise the spy would stay in place for the tests that follow.
  save.mockRestore();
});

const PERSON: Partial<PersonalInfo> = { fullname: "Nguyễn Thị Lan", dateOfBirth: born };
/**
 * Enough for an organisation to pass: an empty phone or contactEmail is no error, as the last row
 * below shows.
 */
const ORG: Partial<PersonalInfo> = { ...PERSON, representative: "Lò Thị Mai", phone: "", contactEmail: "" };

// "Lan1" has four characters and falls short of the five a name needs; "Thị-Lan" is long enough
// and fails on its hyphen. The phone "113" passes for a person and is refused for an organisation,
// since only there are the links checked.
test.each<[who: string, typed: Partial<PersonalInfo>, wrong: Partial<Record<keyof PersonalInfo, string>>]>([
  ["lan", { ...PERSON, fullname: "   " }, { fullname: "update-profile.empty-accountname" }],
  ["lan", { ...PERSON, fullname: "Lan1" }, { fullname: "update-profile.invalid-accountname" }],
  ["lan", { ...PERSON, fullname: "Thị-Lan" }, { fullname: "update-profile.invalid-accountname" }],
  ["lan", { fullname: "Thị Lan 2" }, { dateOfBirth: "update-profile.dob-empty" }],
  ["lan", { ...PERSON, phone: "113", contactEmail: "lan" }, {}],
  ["nangam", { fullname: "Nắng Ấm" }, { dateOfBirth: "update-profile.dob-org-empty" }],
  [
    "nangam",
    { ...ORG, representative: " ", phone: "1" },
    { representative: "update-profile.legal-representative-empty" },
  ],
  ["nangam", { ...ORG, representative: "Mai1" }, { representative: "update-profile.legal-representative-invalid" }],
  ["nangam", { ...ORG, phone: "113", contactEmail: "x" }, { phone: "error.invalid-phone" }],
  ["nangam", { ...ORG, contactEmail: "x" }, { contactEmail: "error.invalid-email" }],
  ["nangam", ORG, {}],
])("%s is told the first thing that is wrong in %j", async (who, typed, wrong) => {
  await using world = await startBackend();
  await signIn(world, who);
  const form = await loadForm();
  form.change(typed);
  expect(form.check()).toBe(Object.keys(wrong).length === 0);
  // Comparing the whole map also catches an error too many: with phone "113" and contactEmail "x"
  // both wrong, only the phone is reported.
  expect(form.state.errors).toEqual(Object.fromEntries(Object.entries(wrong).map(([field, key]) => [field, t(key)])));
});

test("a reloaded profile fills only what wasn't edited; a saved form has nothing left to ask about", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const form = await loadForm();
  expect(form.isChanged).toBe(false);
  form.change(PERSON);
  form.change({ fullname: "Lan Nguyễn" });
  world.person("lan")!.phone = "0912345678";
  form.renew(await UserClient.loadUserProfile());
  expect(form.state.values).toMatchObject({ fullname: "Lan Nguyễn", phone: "0912345678", dateOfBirth: born });
  // A save loads the profile once more before sending, so this number must win over the 0912345678
  // the form shows.
  world.person("lan")!.phone = "0987654321"; // on another phone, while the form is open

  world.switches.faults.push({ path: "account/profile", status: 500, times: 1 });
  expect(await form.save()).toBe(false);
  expect(showFailure).toHaveBeenCalledOnce();
  expect(form.isChanged).toBe(true);

  // The server takes it, but can't be asked again.
  const newest = await UserClient.loadUserProfile();
  // The first answer feeds the load inside save, the rejections meet the refresh after it. The
  // save counts as done all the same, and the failure ends up in the profile's view model.
  vi.spyOn(UserClient, "loadUserProfile").mockResolvedValueOnce(newest).mockRejectedValue(new Error("away"));
  expect(await form.save()).toBe(true);
  expect(form.isChanged).toBe(false);
  expect(world.person("lan")!).toMatchObject({ fullname: "Lan Nguyễn", phone: "0987654321" });
  expect(userProfileViewModelProvider.read().state.failure).toBeDefined();
  vi.restoreAllMocks();
});

test("what another phone has filled in since isn't asked for again; what nobody has, and a wrong word, is", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const lan = world.person("lan")!;
  // Leaves the form without a dateOfBirth, an error that no edit has caused.
  lan.details = { ...lan.details, dateOfBirth: null };
  const form = await loadForm();
  form.change({ youtube: "https://example.org/phim" });
  expect(await form.save()).toBe(false);
  expect(form.state.errors.dateOfBirth).toBeDefined();

  lan.details = { ...lan.details, dateOfBirth: "1990-03-05" };
  // The test doesn't renew the form: save itself looks up the missing date and then passes.
  expect(await form.save()).toBe(true);
  expect(lan.details).toMatchObject({ dateOfBirth: "1990-03-05", youtube: "https://example.org/phim" });

  // This time the wrong field is an edit, which no loaded value replaces.
  form.change({ fullname: "Lan1" });
  expect(await form.save()).toBe(false);
});
