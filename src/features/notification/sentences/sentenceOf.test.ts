import { expect, test } from "vitest";
import { NOTICE_TYPES } from "../../../../backend/notices/noticeExamples.ts";
import { UserNotification } from "../records.ts";
import { sentenceOf } from "./sentenceOf.ts";

const person = (fullname: string, gender?: string) => ({ id: "p", fullname, gender });
const photo = { small: { url: "/a" }, medium: { url: "/a" }, large: { url: "/a" } };
const campaign = (name: string, more = {}) => ({
  id: "c",
  createdTime: "2024-03-05 09:30:00",
  name,
  targetAmount: 3000,
  actualAmount: 4000,
  photo,
  owner: person("Quỹ Áo Ấm"),
  status: "ON_GOING",
  ...more,
});

/** What a row says, with its names between stars. */
function said(type: string, more: object = {}): string | undefined {
  const told = UserNotification.read({ id: "n", type, createdTime: "2024-03-05 09:30:00", ...more });
  return sentenceOf(told)
    ?.map((piece) => (typeof piece === "string" ? piece : `*${piece.text}*`))
    .join("")
    .replaceAll(/\s+/g, " ")
    .trim();
}

const lan = { actor: person("Lan") };
const long = "A".repeat(25);
const refused = { donateTarget: campaign("Áo ấm"), companion: { id: "x", donateTarget: campaign("Áo ấm") } };

test.each([
  ["ACTIVITY_LIKE_POST", { ...lan, likeNumber: 1 }, "*Lan* đã thích bài viết của bạn."],
  ["ACTIVITY_LIKE_POST", { ...lan, likeNumber: 4 }, "*Lan* và 3 người khác đã thích bài viết của bạn."],
  ["ACTIVITY_MANY_LIKE_POST", { ...lan, likeNumber: 1 }, "*Lan* và 1 người khác đã thích bài viết của bạn."],
  ["ACTIVITY_FOLLOW_USER", { ...lan, followerNumber: 1 }, "*Lan* đã theo dõi bạn."],
  ["ACTIVITY_FOLLOW_USER", { ...lan, followerNumber: 2 }, "*Lan* và 2 người khác đã theo dõi bạn."],
  ["ACTIVITY_MANY_FOLLOW_USER", { ...lan, followerNumber: 1 }, "*Lan* và 1 người khác đã theo dõi bạn."],
  ["USER_FOLLOW_ADD_LINK", { actor: person(long) }, `*${long}...* đã chia sẻ một liên kết.`],
  ["USER_FOLLOW_ADD_LINK", { actor: person(long.slice(1)) }, `*${long.slice(1)}* đã chia sẻ một liên kết.`],
  // Neither turns around what follows, nor leaves it no room.
  [
    "USER_FOLLOW_ADD_EVENT",
    { actor: person(`\u202E\u2066${"A".repeat(99)}`) },
    `*${"A".repeat(58)}...* vừa tạo một sự kiện mới. Có thể bạn sẽ quan tâm.`,
  ],
  ["USER_FOLLOW_UPDATE_BANNER", { actor: person("Lan", "OTHER") }, "*Lan* đã đổi ảnh bìa của mình."],
  ["USER_FOLLOW_CHANGE_FULLNAME", { ...lan, oldFullname: "Lan Trần" }, "Trang *Lan Trần* đã đổi tên thành *Lan*."],
  ["USER_FOLLOW_CHANGE_FULLNAME", lan, "*Lan* đã đổi tên."],
  ["DONATE_TARGET_THANKS", { donateTarget: campaign("Áo ấm") }, "Cảm ơn bạn đã ủng hộ chiến dịch *“Áo ấm”*."],
  ["OWNER_THANKS", { user: person("Quân") }, "Cảm ơn bạn đã ủng hộ *Quân*."],
  ["OWNER_THANKS", { user: person(long) }, `Cảm ơn bạn đã ủng hộ *${long}...*`],
  [
    "OWNER_DONATE_TARGET_DONATE",
    { donatorNumber: 1, donateTarget: campaign("Áo ấm") },
    "Một người ẩn danh đã ủng hộ chiến dịch *“Áo ấm”*.",
  ],
  ["OWNER_USER_DONATE_MANY", { ...lan, donatorNumber: 1 }, "*Lan* và 1 người khác đã ủng hộ bạn."],
  [
    "OWNER_DONATE_TARGET_COMPLETE_BEFORE",
    { donateTarget: campaign("Áo ấm") },
    "Chiến dịch “Áo ấm” của bạn đã nhận được 4.000 đồng, bằng 1,33 lần mục tiêu.",
  ],
  [
    "ACTIVITY_SUGGEST_CREATE_DISTRIBUTION_REPORT",
    { donateTarget: campaign("B".repeat(45)) },
    `Chiến dịch *“${"B".repeat(45)}...”* đã kết thúc nhưng chưa có báo cáo thu chi. Hãy cho mọi người biết tiền đã được dùng ra sao.`,
  ],
  [
    "PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_OWNER_EVENT",
    { event: { id: "e", name: "Chợ phiên", startTime: "2024-03-08 09:00:00" } },
    "Sự kiện *Chợ phiên* của bạn sắp bắt đầu vào ngày 08/03/2024.",
  ],
  [
    "PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_OWNER_EVENT",
    { event: { id: "e", name: "Chợ phiên" } },
    "Sự kiện *Chợ phiên* của bạn sắp bắt đầu.",
  ],
  [
    "ACTIVITY_MANY_FOLLOW_EVENT",
    { ...lan, followerNumber: 3, event: { id: "e", name: "Chợ phiên" } },
    "*Lan* và 3 người khác đã theo dõi sự kiện *Chợ phiên*.",
  ],
  [
    "ACTIVITY_COMMENT_LIKE_MANY_NOTIFICATION",
    { ...lan, countOtherPeopleLike: 1174 },
    "*Lan* và 1.174 người khác đã thích bình luận của bạn.",
  ],
  [
    "NEW_TRANSACTION_AT",
    { zivu2ZirizOrder: { orderId: "HG1", value: 150_000 } },
    "*Zirevavarud* đơn hàng *#HG1* trị giá 150.000 VNĐ đã được ghi nhận.",
  ],
  [
    "AT_TRANSACTION_CASHBACK",
    { notificationAT: { orderCode: "HG1", orderAmount: 150_000, campaignName: "Chợ Tết" } },
    "Đơn hàng *HG1* tại *Chợ Tết* đã được duyệt hoàn tiền, giá trị đơn *150.000 VNĐ*.",
  ],
  ["USER_DONATE_TARGET_PAUSED", { donateTarget: campaign("Áo ấm") }, "Chiến dịch *“Áo ấm”* mà bạn ủng hộ đã tạm dừng."],
  [
    "USER_DONATE_TARGET_COMPLETED",
    { donateTarget: campaign("Áo ấm") },
    "Chiến dịch *“Áo ấm”* mà bạn ủng hộ đã hoàn thành.",
  ],
  [
    "COMPANION_REQUEST",
    { companion: { id: "x", user: person("Lan"), companionNumber: 4, donateTarget: campaign("Áo ấm") } },
    "*Lan* và 3 người khác muốn đồng hành cùng chiến dịch *Áo ấm*.",
  ],
  // A request is deleted, a company that had begun is cancelled.
  ["COMPANION_DELETED", refused, "*Quỹ Áo Ấm* đã từ chối để bạn đồng hành cùng chiến dịch *Áo ấm*."],
  ["COMPANION_CANCELED", refused, "*Quỹ Áo Ấm* đã dừng việc đồng hành của bạn với chiến dịch *Áo ấm*."],
])("%s with %o", (type, more, sentence) => expect(said(type, more)).toBe(sentence));

test("every kind is a sentence also without what it is about; only unknown ones and lost words say nothing", () => {
  const [lost, ...kinds] = NOTICE_TYPES;
  expect([lost, said(lost!)]).toEqual(["GENERIC", undefined]);
  for (const type of kinds) expect(said(type), type).toMatch(/^\*?\p{Lu}(?!.*(undefined|null|NaN|“”| [.,])).*\.$/u);
  expect(said("SOMETHING_NEW")).toBeUndefined();
});
