import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { withinTime } from "../../../core/timing/withinTime.ts";
import { fullProfiles } from "../follows.ts";
import { loadFullProfile } from "../fullProfile.ts";
import { userProfileViewModelProvider } from "../UserProfileViewModel.ts";
import { UpdateProfileViewModel } from "./UpdateProfileViewModel.ts";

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
  world.switches.faults = [{ path: "user/1/v1", until: new Promise(() => {}) }];
  expect(await withinTime(form.save(), 15_000)).toBe(true);
  expect(world.person("lan")!.biography).toBe("Mỗi ngày một việc nhỏ");
});
