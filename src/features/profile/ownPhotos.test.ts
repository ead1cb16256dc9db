import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { FeedList } from "../feed/FeedList.ts";
import { deleteOwnPhoto } from "./ownPhotos.ts";
import { UserClient } from "./UserClient.ts";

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

  expect(await deleteOwnPhoto("avatar")).toBe(true);
  await vi.waitFor(() => expect(about()).toHaveLength(0));
  list.dispose();
});
