import { expect, test } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { fullProfiles } from "../follows.ts";
import { loadFullProfile } from "../fullProfile.ts";
import { UpdateProfileViewModel } from "./UpdateProfileViewModel.ts";

test("each line of an introduction is saved in its place, and shows on the user's page", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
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
});
