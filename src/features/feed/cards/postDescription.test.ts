import { expect, test } from "vitest";
import type { FeedObject } from "../../things/feedObjects.ts";
import { descriptionOf } from "./postDescription.ts";

const campaign = { id: "c1", name: "Xây cầu" };
const transaction = { id: "t1", type: "CREDIT" };
const photo = { id: "m", type: "PHOTO" };
const owner = { id: "1", fullname: "Lan", gender: "FEMALE" };
const nothing = { text: "" };
const post = (fields: object) => ({ kind: "post", record: { owner, ...fields } });

test.each([
  [post({ type: "MEDIA", medias: [photo, photo, photo] }), { text: "đã thêm 3 ảnh mới" }],
  [post({ type: "MEDIA", medias: [{ ...photo, type: "VIDEO" }, photo] }), { text: "đã thêm 2 video mới" }],
  [post({ type: "MEDIA", medias: [], donateTarget: campaign }), { text: "", campaign }],
  [post({ type: "LINK" }), nothing],
  [post({ type: "LINK", donateTarget: campaign }), { text: "đã chia sẻ một liên kết", campaign }],
  [post({ type: "BACKGROUND", bankAccountTransaction: transaction }), { text: "đã đăng bài viết", transaction }],
  [post({ type: "MILESTONE", donateTarget: campaign }), nothing],
  [post({ type: "UPDATE_PROFILE_PHOTO", donateTarget: campaign }), { text: "đã đổi ảnh đại diện" }],
  [post({ type: "UPDATE_BANNER_PHOTO", owner: { ...owner, gender: "OTHER" } }), nothing],
  [{ kind: "event", record: {} }, nothing],
  [
    { kind: "journey", record: { donateTarget: campaign } },
    { text: "đã chia sẻ hành trình", campaign },
  ],
  [{ kind: "donateTarget", record: { status: "PAUSE" } }, { text: "đã dừng nhận ủng hộ" }],
  [{ kind: "donateTarget", record: { status: "DRAFT" } }, nothing],
])("%j is described", (object, description) => {
  const { donateTarget } = object.record as { donateTarget?: typeof campaign };
  expect(descriptionOf(object as unknown as FeedObject, donateTarget)).toEqual(description);
});

test("among the posts of a campaign its name goes without saying, but not a transaction", () => {
  const object = post({ type: "LINK", donateTarget: campaign, bankAccountTransaction: transaction });
  const { campaign: named, ...rest } = descriptionOf(object as unknown as FeedObject);
  expect(named).toBeUndefined();
  expect(rest).toEqual({ text: "đã chia sẻ một liên kết", transaction });
});
