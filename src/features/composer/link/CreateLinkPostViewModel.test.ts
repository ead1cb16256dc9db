import { beforeEach, expect, test, vi } from "vitest";
import { giftsOf } from "../../../../backend/data/gifts.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { t } from "../../../core/texts.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { PostClient } from "../../feed/PostClient.ts";
import { posts } from "../../feed/posts.ts";
import { TypedLink } from "./askForLink.tsx";
import { CreateLinkPostViewModel } from "./CreateLinkPostViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

const PAGE = "example.org/bao/giu-rung";

test("links are taken as people write and paste them, and refused under the field when their page can't be shown", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  for (const [written, url] of [
    [PAGE, `https://${PAGE}`],
    [`  http://${PAGE}\n`, `http://${PAGE}`],
    [`Https://${PAGE}`, `https://${PAGE}`],
  ])
    expect(await new TypedLink(written).preview()).toMatchObject({ url, title: "Những người giữ rừng không lương" });

  // One has no picture, one nobody knows, one is no address.
  for (const written of ["example.org/bao/danh-sach-ky-nhan", "example.org/khac", "hai chữ"]) {
    const typed = new TypedLink(written);
    expect(await typed.preview()).toBeUndefined();
    expect(typed.state).toMatchObject({ values: { link: written }, errors: { link: expect.any(String) } });
  }
  expect(new TypedLink("  ").check()).toBe(false);
  expect(showFailure).not.toHaveBeenCalled();

  world.switches.faults = [{ path: "post/get-link-metadata", status: 500, times: 1 }];
  const typed = new TypedLink(PAGE);
  expect(await typed.preview()).toBeUndefined();
  expect(typed.state.errors).toEqual({});
  expect(showFailure).toHaveBeenCalledOnce();
});

test("an edited post keeps what wasn't changed, and is saved though it can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const donateTargetId = world.content.campaigns.find(({ owner }) => owner.username === "nangam")!.id;
  const link = `https://${PAGE}`;
  const post = await PostClient.createPost({ type: "LINK", content: "Đọc nhé", link, donateTargetId });
  const model = new CreateLinkPostViewModel(post);
  expect(model.isChanged).toBe(false);
  model.change({ content: "Đọc ngay nhé" });
  expect(model.isChanged).toBe(true);

  const path = `post/${post.id}`;
  world.switches.faults = [{ path, status: 500, times: 1 }];
  expect(await model.save()).toBe(false);
  expect(model.state.values.content).toBe("Đọc ngay nhé");
  expect(showFailure).toHaveBeenCalledOnce();

  world.switches.faults = [
    { path, times: 2 },
    { path, status: 500, times: 1 },
  ];
  expect(await model.save()).toBe(true);
  expect(showFailure).toHaveBeenCalledOnce();
  expect(posts.get(post.id)).toMatchObject({
    content: "Đọc ngay nhé",
    link: { url: link },
    donateTarget: { id: donateTargetId },
  });
});

test("a post whose campaign was deleted can still be edited, and is for none from then on", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const campaign = world.content.campaigns.find(({ owner }) => owner.username === "nangam")!;
  giftsOf(campaign).length = 0;
  const made = { type: "LINK", content: "Đọc nhé", link: `https://${PAGE}`, donateTargetId: campaign.id };
  const { id } = await PostClient.createPost(made);
  await DonateClient.deleteTarget(campaign.id);

  const model = new CreateLinkPostViewModel(await PostClient.getPost(id));
  expect(model.isChanged).toBe(false);
  model.change({ content: "Đọc ngay nhé" });
  expect(await model.save()).toBe(true);
  expect(posts.get(id)).toMatchObject({ content: "Đọc ngay nhé", donateTarget: null });
});

test("whose campaign was deleted on another device hears of it, and can publish without", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const campaign = world.content.campaigns.find(({ owner }) => owner.username === "nangam")!;
  const made = { type: "LINK", content: "Đọc nhé", link: `https://${PAGE}` };
  const model = new CreateLinkPostViewModel(await PostClient.createPost(made));
  model.attachments.store.setState({ selectedDonateTarget: await DonateClient.getDonateTarget(campaign.id) });
  campaign.deleted = true;
  expect(await model.save()).toBe(false);
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("post.attached-target-deleted"));
  expect(await model.save()).toBe(true);
  expect(world.content.posts[0]).toMatchObject({ content: "Đọc nhé", campaign: null });
});
