import { expect, test, vi } from "vitest";
import { uploaded } from "../../../backend/records/photo.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { t } from "../../core/texts.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { FeedList } from "../feed/FeedList.ts";
import { fullProfiles } from "./follows.ts";
import { loadFullProfile } from "./fullProfile.ts";
import {
  deleteOwnPhoto,
  isDefaultPhoto,
  restoreDefaultPhoto,
  updateOwnPhoto,
  urlOf,
  type OwnPhoto,
} from "./ownPhotos.tsx";
import { UserClient } from "./UserClient.ts";
import { userProfileViewModelProvider } from "./UserProfileViewModel.ts";

vi.mock(import("../../widgets/dialogs/dialogs.tsx"));

test("the post about one's photo goes with it, however far down a list that stands", async () => {
  await using world = await startBackend();
  vi.mocked(ask).mockResolvedValue(true);
  await signIn(world, "nangam");
  const list = new FeedList<number>(UserClient.getUserPost("3"));
  await list.reload();
  while (!list.state.ended) await list.more();
  const about = () => list.state.items!.filter(({ post }) => post?.type === "UPDATE_PROFILE_PHOTO");
  expect(about()).toHaveLength(1);

  const seen = (await UserClient.loadUserProfile()).profilePhoto?.large?.url;
  expect(await deleteOwnPhoto("avatar", seen)).toBe(true);
  await vi.waitFor(() => expect(about()).toHaveLength(0));
  list.dispose();

  // Another phone that still shows the photo takes no older post along.
  const { posts } = world.content;
  const older = { ...posts.find(({ owner }) => owner.id === "3")!, id: "older", type: "UPDATE_PROFILE_PHOTO" as const };
  posts.unshift(older);
  expect(await deleteOwnPhoto("avatar", seen)).toBe(true);
  expect(older.deleted).toBeFalsy();
});

test.each<OwnPhoto>(["avatar", "banner"])(
  "a changed %s shows although the answer got lost, and its owner decides whether to send it again",
  async (photo) => {
    await using world = await startBackend();
    vi.spyOn(console, "warn").mockImplementation(() => {});
    vi.mocked(ask).mockReset().mockResolvedValueOnce(false).mockResolvedValue(true);
    await signIn(world, "nangam");
    const { id } = world.person("nangam")!;
    await Promise.all([userProfileViewModelProvider.read().loadProfile(), loadFullProfile(id)]);
    const shown = () => fullProfiles.get(id)?.[photo === "avatar" ? "profilePhoto" : "bannerPhoto"]?.large?.url;
    const lost = { path: `account/${photo === "avatar" ? "profile" : "banner"}-photo`, losesAnswer: true, times: 1 };
    const first = shown();

    world.switches.faults = [lost];
    await updateOwnPhoto(photo, "data:image/jpeg;base64,/9j/");
    expect(ask).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ message: t(`update-profile.${photo}-may-have-arrived`), okText: t("base.retry") }),
    );
    const second = shown();
    expect(second).not.toBe(first);

    for (const goBack of [restoreDefaultPhoto, deleteOwnPhoto]) {
      await updateOwnPhoto(photo, "data:image/jpeg;base64,/9j/");
      world.switches.faults = [lost];
      expect(await goBack(photo, shown())).toBe(true);
      expect(shown()).toContain("default");
    }
  },
);

test.each<[OwnPhoto, "profilePhoto" | "bannerPhoto", path: string]>([
  ["avatar", "profilePhoto", "account/profile-photo"],
  ["banner", "bannerPhoto", "account/banner-photo"],
])("a new %s that never arrives isn't taken for the one of another phone", async (photo, field, path) => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.mocked(ask).mockReset().mockResolvedValue(false);
  await signIn(world, "nangam");
  const me = world.person("nangam")!;
  await Promise.all([userProfileViewModelProvider.read().loadProfile(), loadFullProfile(me.id)]);
  const theirs = new Promise<void>((resolve) => {
    setTimeout(() => {
      me[field] = "default";
      resolve();
    }, 100);
  });
  world.switches.faults = [{ path, method: "POST", status: 502, times: 1, until: theirs }];
  await updateOwnPhoto(photo, "data:image/jpeg;base64,/9j/AA==");
  expect(ask).toHaveBeenCalledOnce(); // whether to send it again
  expect(fullProfiles.get(me.id)![field]!.large!.url).toContain("default");
});

test.each<[OwnPhoto, "profilePhoto" | "bannerPhoto"]>([
  ["avatar", "profilePhoto"],
  ["banner", "bannerPhoto"],
])("another phone's new %s isn't given up for the old one, and shows", async (photo, field) => {
  await using world = await startBackend();
  vi.mocked(ask).mockReset().mockResolvedValue(true);
  await signIn(world, "nangam");
  const me = world.person("nangam")!;
  me[field] = "drawn";
  await Promise.all([userProfileViewModelProvider.read().loadProfile(), loadFullProfile(me.id)]);
  const shown = () => fullProfiles.get(me.id)![field]!.large!.url;
  const seen = shown();

  for (const goBack of [restoreDefaultPhoto, deleteOwnPhoto]) {
    me[field] = uploaded(`/files/${goBack.name}.jpg`);
    expect(await goBack(photo, seen)).toBe(true); // the old one is no longer there
    expect(me[field]).not.toBe("default");
    expect(shown()).toContain(goBack.name);
  }
  expect(await deleteOwnPhoto(photo, shown())).toBe(true);
  expect(me[field]).toBe("default");
});

test.each<OwnPhoto>(["avatar", "banner"])("the %s that was chosen last is there in the end", async (photo) => {
  await using world = await startBackend();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.mocked(ask).mockReset().mockResolvedValue(true);
  await signIn(world, "nangam");
  const path = `account/${photo === "avatar" ? "profile" : "banner"}-photo`;
  const now = async () => urlOf(photo, await UserClient.loadUserProfile());
  const isDefault = async () => isDefaultPhoto(photo, await UserClient.loadUserProfile());
  const choose = (picture: string) => updateOwnPhoto(photo, `data:image/jpeg;base64,${picture}`);

  world.switches.faults = [{ path, method: "DELETE", delay: 300, times: 1 }];
  const deleted = deleteOwnPhoto(photo, await now());
  await vi.waitUntil(() => world.switches.faults.length === 0);
  await Promise.all([deleted, choose("/9j/")]);
  expect(await isDefault()).toBe(false);
  world.switches.faults = [{ path, method: "POST", delay: 300, times: 1 }];
  const late = choose("/9j/");
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const seen = await now();
  await Promise.all([late, restoreDefaultPhoto(photo, seen)]);
  expect(await isDefault()).toBe(true);

  // Nobody is offered to send an older one once more.
  vi.mocked(ask).mockClear();
  world.switches.faults = [{ path, method: "POST", delay: 300, losesAnswer: true, times: 1 }];
  await Promise.all([choose("/9j/"), choose("/9j/4AAQ")]);
  expect(ask).not.toHaveBeenCalled();
});
