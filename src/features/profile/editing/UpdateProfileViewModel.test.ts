/*
 * Saves introductions and looks at what the backend holds afterwards, what the kept full profile
 * shows and what the user is told. Links and biography travel in separate requests, links first,
 * so one can succeed where the other fails; faults on "account/update-bio" bring that about.
 * Direct writes to a person play a change from another phone.
 */
import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { withinTime } from "../../../core/timing/withinTime.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { fullProfiles } from "../follows.ts";
import { loadFullProfile } from "../fullProfile.ts";
import { userProfileViewModelProvider } from "../UserProfileViewModel.ts";
import { UpdateProfileViewModel } from "./UpdateProfileViewModel.ts";

// With the messages mocked, their texts can be compared without showing any.
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

test("each line of an introduction is saved in its place, and shows on the user's page", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const form = new UpdateProfileViewModel(await loadFullProfile("1"));
  form.change({
    biography: "Mỗi ngày một việc nhỏ",
    phone: "0912345678",
    contactEmail: "lan@example.org",
    facebook: "facebook.example/lan",
    tiktok: "https://tiktok.example/lan",
    youtube: "youtube.example/lan",
  });
  expect(await form.save()).toBe(true);
  const saved = {
    biography: "Mỗi ngày một việc nhỏ",
    phone: "0912345678",
    contactEmail: "lan@example.org",
    facebookUrl: "https://facebook.example/lan",
    tiktokUrl: "https://tiktok.example/lan",
    youtubeUrl: "https://youtube.example/lan",
  };
  expect(fullProfiles.get("1")).toMatchObject(saved);

  // Meanwhile somebody has changed the rest on another phone.
  const other = new UpdateProfileViewModel(fullProfiles.get("1")!);
  // The form opened above still holds the phone 0912345678. Only contactEmail is edited in it, so
  // save takes the other links from a fresh load and sends no biography: both values written here
  // must survive.
  const lan = world.person("lan")!;
  Object.assign(lan, { biography: "Đi nhiều hơn", phone: "0987654321" });
  other.change({ contactEmail: "lan2@example.org" });
  expect(await other.save()).toBe(true);
  expect(lan).toMatchObject({ biography: "Đi nhiều hơn", phone: "0987654321" });
  expect(lan.details.contactEmail).toBe("lan2@example.org");
});

test("who has saved it doesn't wait until a slow network shows it", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const form = new UpdateProfileViewModel(await loadFullProfile("1"));
  form.change({ biography: "Mỗi ngày một việc nhỏ" });
  const { switches } = world;
  switches.faults = [
    {
      path: "account/update-bio",
      // Read once the biography request has reached the backend. Reading it swaps in a fault that
      // leaves user/1/v1 without an answer, and false lets the request itself go through. Set from
      // the start, that fault could already stop the load that comes before sending.
      get losesAnswer() {
        switches.faults = [{ path: "user/1/v1", until: new Promise(() => {}) }];
        return false;
      },
    },
  ];
  // Fails if save hangs on the refresh. The result is true because the server has the biography,
  // shown or not.
  expect(await withinTime(form.save(), 15_000)).toBe(true);
  expect(world.person("lan")!.biography).toBe("Mỗi ngày một việc nhỏ");
});

test("who hears that only the links were saved, and saves once more, changes no link again", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  await userProfileViewModelProvider.read().loadProfile();
  const form = new UpdateProfileViewModel(await loadFullProfile("1"));
  form.change({ biography: "Mỗi ngày một việc nhỏ", phone: "0912345678", facebook: "https://example.org/lan" });
  // Fails once only: the links get through, the biography is refused, and the second save can
  // succeed.
  world.switches.faults = [{ path: "account/update-bio", status: 500, times: 1 }];
  expect(await form.save()).toBe(false);
  expect(showErrorMessage).toHaveBeenLastCalledWith(t("update-profile.only-links-saved"));
  // After such a failure the refresh runs without being awaited, so the new phone may show only
  // after save has returned.
  await expect.poll(() => fullProfiles.get("1")?.phone).toBe("0912345678");

  const lan = world.person("lan")!;
  lan.phone = "0987654321"; // on another phone
  // An edited link makes the second save send the links again. The phone was settled by the first
  // save and is no longer an edit, so 0987654321 from the fresh load goes out, not 0912345678.
  form.change({ facebook: null });
  expect(await form.save()).toBe(true);
  expect(lan).toMatchObject({ biography: "Mỗi ngày một việc nhỏ", phone: "0987654321" });
  expect(lan.details.facebook).toBeNull();
});

test("who has gone on reads that what they did before may not be done", async () => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  await signIn(world, "lan");
  const form = new UpdateProfileViewModel(await loadFullProfile("1"));
  form.change({ biography: "Mỗi ngày một việc nhỏ", phone: "0912345678" });
  // The phone is saved first here too. But a lost answer leaves open whether the biography
  // arrived, so saying that only the links were saved won't do.
  world.switches.faults = [{ path: "account/update-bio", losesAnswer: true }];
  const saving = form.save();
  // The save isn't awaited yet, so the user moves on while it is still running.
  navigator.open(null);
  expect(await saving).toBe(false);
  expect(showErrorMessage).toHaveBeenLastCalledWith(t("error.earlier-may-have-failed"));
});
