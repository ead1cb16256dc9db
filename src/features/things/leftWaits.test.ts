import { expect, test, vi } from "vitest";
import { commentsOf } from "../../../backend/data/comments.ts";
import type { Fault } from "../../../backend/switches.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../account/AuthClient.ts";
import type { OtpType } from "../account/records.ts";
import { ResetPasswordForm } from "../account/recovery/ResetPasswordForm.tsx";
import { socialRegistration } from "../account/register/socialRegistration.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { CompanionManagementViewModel } from "../companion/management/CompanionManagementViewModel.ts";
import { CreateVideoPostViewModel } from "../composer/video/CreateVideoPostViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import { fullProfiles } from "../profile/follows.ts";
import { loadFullProfile } from "../profile/fullProfile.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { SpendingForm } from "../report/spending/SpendingForm.ts";
import { SituationSelection } from "../situation/choosing/SituationSelection.ts";
import { SituationClient } from "../situation/SituationClient.ts";
import { readObject } from "./loadedObject.ts";
import { deleteFeedObject } from "./menu/deletions.ts";

vi.mock(import("../../widgets/dialogs/messages.tsx"));

interface Case {
  /** What is asked for. */
  readonly path: string;
  /** Gives what its user can do to one thing or another, and how often it shows as done. */
  readonly open: (world: World) => Promise<{ act: (which: 0 | 1) => Promise<unknown>; count: () => number }>;
}

const CASES: Readonly<Record<string, Case>> = {
  "accepts a companion": {
    path: "companion/",
    async open() {
      const model = new CompanionManagementViewModel("c2");
      const { PENDING: pending, ACCEPTED: accepted } = model.lists;
      await Promise.all([model.load(), pending.reload(), accepted.reload()]);
      const waiting = pending.state.items!;
      const before = accepted.state.items!.length;
      return {
        act: (which) => model.accept(waiting[which]!),
        count: () => accepted.state.items!.length - before,
      };
    },
  },
  "deletes a post": {
    path: "post/",
    async open({ content }) {
      const own = content.posts.filter(({ owner, deleted }) => owner.username === "nangam" && !deleted);
      const posts = await Promise.all(own.slice(0, 2).map(({ id }) => PostClient.getPost(id)));
      const { id, nbPost } = await loadFullProfile(own[0]!.owner.id);
      return {
        act: (which) => deleteFeedObject({ kind: "post", record: posts[which]! }),
        count: () => nbPost! - fullProfiles.get(id)!.nbPost!,
      };
    },
  },
  "writes a comment": {
    path: "comment",
    async open({ content }) {
      const [thread, composer] = [new CommentThread({ type: "TARGET", id: "c8" }), new CommentComposer()];
      await thread.list.reload();
      const there = () => commentsOf(content.campaigns.find(({ id }) => id === "c8")!).length;
      const before = there();
      return {
        act(which) {
          composer.write(["Cố lên", "Hay quá"][which]!);
          return composer.send(thread);
        },
        count: () => there() - before,
      };
    },
  },
};

/** Begins something whose answer hangs, and waits for it no more. Gives what lets it end. */
async function leave(world: World, fault: Fault, work: () => Promise<unknown>): Promise<() => Promise<unknown>> {
  let answer = () => {};
  world.switches.faults = [{ ...fault, times: 1, until: new Promise<void>((resolve) => (answer = resolve)) }];
  const working = work();
  await vi.waitUntil(() => world.switches.faults.length === 0);
  const overlay = navigator.top!;
  overlay.close();
  await overlay.result;
  return () => {
    answer();
    return working;
  };
}

test.each(Object.entries(CASES))(
  "who %s and waits no more for the answer does so to another one at once, and to none twice",
  async (_, { path, open }) => {
    await using world = await startBackend();
    await signIn(world, "nangam");
    const { act, count } = await open(world);
    const end = await leave(world, { path }, () => act(0));
    await act(1);
    expect(count()).toBe(1);
    await act(0);
    await end();
    expect(count()).toBe(2);
  },
);

test("a comment whose answer gets lost after its author has sent another one counts as sent", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  await userProfileViewModelProvider.read().loadProfile();
  const { act, count } = await CASES["writes a comment"]!.open(world);
  const end = await leave(world, { path: "comment", method: "POST", losesAnswer: true }, () => act(0));
  expect(await act(1)).toBe(true);
  expect([await end(), count()]).toEqual([true, 2]);
});

test("a comment that arrives once its thread is closed shows on the cards, and its author is told", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const { nbComment } = await readObject("donateTarget", "c8");
  const [thread, composer] = [new CommentThread({ type: "TARGET", id: "c8" }), new CommentComposer()];
  await thread.list.reload();
  composer.write("Cố lên");
  const end = await leave(world, { path: "comment", method: "POST" }, () => composer.send(thread));
  thread.dispose();
  navigator.open(null);
  await end();
  expect(showSuccessMessage).toHaveBeenCalledWith(t("comment.sent"));
  const shown = { nbComment: nbComment! + 1, lastComment: { comment: "Cố lên" } };
  await vi.waitFor(() => expect(campaigns.get("c8")).toMatchObject(shown));
});

test("what is said about a video can't be changed while it is being saved, as the page then closes", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const isOwnVideo = ({ owner, deleted, medias }: World["content"]["posts"][number]) =>
    owner.username === "quan" && !deleted && medias.some(({ type }) => type === "VIDEO");
  const post = await PostClient.getPost(world.content.posts.find(isOwnVideo)!.id);
  const model = new CreateVideoPostViewModel(post);
  model.onTextInputChange("Cầu mới");
  const end = await leave(world, { path: "post/", method: "PUT" }, () => model.save(post));
  model.onTextInputChange("Cầu mới đã xong");
  expect(model.state.content).toBe("Cầu mới");
  expect(navigator.top?.name).toBe("/loading"); // they wait again
  expect(await end()).toBe(true);
});

async function proven(world: World, email: string, type: OtpType) {
  const { requestId } = await AuthClient.requestOtp(email, type);
  await AuthClient.verifyOtp(requestId, world.mails.at(-1)!.code);
  return { email, requestId };
}

test("a new password that is set once its owner has gone on closes nothing", async () => {
  await using world = await startBackend();
  const form = new ResetPasswordForm(await proven(world, "lan@example.com", "RESET_PASSWORD"));
  form.change({ password: "banlang2024", repeated: "banlang2024" });
  const end = await leave(world, { path: "account/email/reset-password" }, form.reset);
  const page = navigator.open(null);
  await end();
  expect(navigator.top).toBe(page);
  expect(showSuccessMessage).toHaveBeenCalledWith(t("register.account-recovery-successful"));
});

test("who signs in otherwise while their social account is being registered stays signed in", async () => {
  await using world = await startBackend();
  const { registerData } = await AuthClient.loginSocial("ZALO", world.vouchers.issue("ZALO", "lan"), null);
  const code = await proven(world, "moi@example.com", "REGISTER");
  const register = socialRegistration({ ...registerData!, signIn: async () => undefined }, code);
  const end = await leave(world, { path: "account/social/register" }, () => attempt(() => register("Nguyễn Thị Lan")));
  await signIn(world, "quan");
  const token = getTokenInfo();
  await end();
  expect(getTokenInfo()).toBe(token);
});

test.each<
  [string, (world: World) => Promise<{ save: () => Promise<unknown>; change: () => void; said: () => unknown }>]
>([
  [
    "whom a campaign helps",
    async ({ content }) => {
      const selection = new SituationSelection([]);
      const [first, second] = content.situations;
      const toggle = async ({ id }: { id: string }) => selection.toggle(await SituationClient.getDetailSituation(id));
      await toggle(first!);
      const other = await SituationClient.getDetailSituation(second!.id);
      return {
        save: () => attempt(() => selection.saveFor("c8")),
        change: () => selection.toggle(other),
        said: () => selection.state.selected.map(({ id }) => id),
      };
    },
  ],
  [
    "the kind of a spending",
    async () => {
      const form = new SpendingForm();
      form.chooseKind("BY_PAID_FOR_ACTIVITY");
      form.change({ date: new Date(), amount: "1500000", content: "Thuê xe tải" });
      const save = () => attempt(() => DonateClient.updateCircumstance("c8", () => []));
      return {
        save: () => form.submit(save),
        change: () => form.chooseKind("BY_ARTIFACTS"),
        said: () => form.state.values.kind,
      };
    },
  ],
])("who no longer waits until %s is saved, and then changes it, waits again", async (_, open) => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const { save, change, said } = await open(world);
  const before = said();
  const end = await leave(world, { path: "donate-target/c8/update-circumstance" }, save);
  change();
  expect([said(), navigator.top?.name]).toEqual([before, "/loading"]);
  await end();
  change();
  expect(said()).not.toEqual(before);
});
