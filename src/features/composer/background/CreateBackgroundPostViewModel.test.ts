import { beforeEach, expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { clearPreferences } from "../../../core/preferences.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { loadBackgrounds } from "./backgrounds.ts";
import { CreateBackgroundPostViewModel } from "./CreateBackgroundPostViewModel.ts";

beforeEach(() => {
  clearPreferences();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const chosen = ({ state }: CreateBackgroundPostViewModel) => state.values.background;

test("the first background is chosen, and stays so as long as there is one, wherever it stands", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const first = new CreateBackgroundPostViewModel();
  expect(chosen(first)).toBeUndefined();
  await first.backgrounds.load();
  const [known, other] = first.backgrounds.state.value!;
  expect(chosen(first)).toEqual(known);

  const next = new CreateBackgroundPostViewModel();
  expect(chosen(next)).toEqual(known);
  vi.spyOn(PostClient, "loadListPostBackground").mockResolvedValueOnce([other!, known!]);
  await next.backgrounds.load();
  expect(next.backgrounds.state.value).toEqual([other, known]);
  expect([chosen(next), next.isChanged]).toEqual([known, false]);
  vi.spyOn(PostClient, "loadListPostBackground").mockResolvedValueOnce([other!]);
  await next.backgrounds.load();
  expect([chosen(next), next.isChanged]).toEqual([other, false]);
  next.change({ background: known! });
  vi.spyOn(PostClient, "loadListPostBackground").mockResolvedValueOnce([other!]);
  await next.backgrounds.load();
  expect(chosen(next)).toEqual(other);
});

test("who writes faster than the backgrounds arrive gets one, and none when there are none to be had", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const written = () => world.content.posts[0]!;
  for (const [status, times, backgroundId] of [
    [500, 1, expect.any(String)],
    [500, 2, null],
  ] as const) {
    clearPreferences();
    world.switches.faults = [{ path: "post/background", status, times }];
    const model = new CreateBackgroundPostViewModel();
    await model.backgrounds.load();
    model.change({ content: "  " });
    expect([await model.save(), model.isChanged]).toEqual([false, true]);
    model.change({ content: " Chào cả nhà" });
    expect(await model.save()).toBe(true);
    expect(written()).toMatchObject({ content: " Chào cả nhà", backgroundId });
  }
});

test("an edited post keeps its background, though it is no longer among those to choose from", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [, background, other] = await loadBackgrounds();
  const post = await PostClient.createPost({ type: "BACKGROUND", content: "Chào", backgroundId: background!.id });
  const model = new CreateBackgroundPostViewModel(post);
  vi.spyOn(PostClient, "loadListPostBackground").mockResolvedValueOnce([other!]);
  await model.backgrounds.load();
  expect([chosen(model), model.isChanged]).toEqual([background, false]);
  model.change({ background: other! });
  expect(model.isChanged).toBe(true);
  expect(await model.save()).toBe(true);
  expect(world.content.posts[0]).toMatchObject({ content: "Chào", backgroundId: other!.id });
});
