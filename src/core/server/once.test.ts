import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import * as s from "../schema.ts";
import { HttpFailure } from "./failures.ts";
import { http } from "./http.ts";
import { once } from "./once.ts";

const Post = s.object({ id: s.string });
const DRAFT = {
  type: "BACKGROUND",
  content: "Một lần",
  backgroundId: null,
  link: null,
  mediaUploadSessionId: null,
  donateTargetId: null,
  bankAccountTransactionId: null,
};

const send = () => http.post("/api/frontend/post", { body: DRAFT, answer: Post, shouldHandleException: false });

test("what was done is found at once when its answer gets lost, and before the next try when nobody could look", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const made = () => world.content.posts.filter(({ content }) => content === DRAFT.content);
  const find = vi.fn(async (since: number) => made().find(({ created }) => created > since));
  const lost = { path: "post", method: "POST", losesAnswer: true, times: 1 } as const;

  world.switches.faults = [lost];
  expect((await once()(send, find)).id).toBe(made()[0]!.id);

  made()[0]!.content = "Một bài khác";
  world.switches.faults = [lost];
  const publish = once();
  find.mockRejectedValueOnce(new Error("no connection"));
  await expect(publish(send, find)).rejects.toBeInstanceOf(HttpFailure);
  expect((await publish(send, find)).id).toBe(made()[0]!.id);
  expect(made()).toHaveLength(1);

  await publish(send, find); // the same once more is meant
  expect(made()).toHaveLength(2);
});
