import { expect, test, vi } from "vitest";
import { exampleOf, NOTICE_TYPES } from "../../../backend/notices/noticeExamples.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { logoutLocal } from "../../core/server/session.ts";
import { goOnAfterLogin } from "../account/afterLogin.ts";
import { NotificationListClient } from "../notification/NotificationListClient.ts";
import { UserNotification } from "../notification/records.ts";
import { toldBy } from "../notification/toldBy.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { openNotified, type Told } from "./notified.ts";

const COMMENTS = "/comment_screen";
const CAMPAIGN = "/donate_target_detail";
const EVENT = "/event_detail";
const POST = "/post_detail";
const USER = "/user_page";
const THANKS = "/paid_donate_result_screen";
const STATEMENT = "/account_statement_screen";
const ORDER = "/info_cart_screen";
const PARTNER = "/at-webview-sc";
const COMPANIES = "/list_companion_companion_screen";
const REFUSAL = "/detail_request_notification_sc";

/** Where a kind leads from its push and, where that differs, from the list. */
const LEADS: Record<string, string | readonly [pushed: string | undefined, listed: string | undefined]> = {
  GENERIC: "/generic_detail_screen",
  DONATE_TARGET_URGENT: CAMPAIGN,
  ACTIVITY_LIKE_DONATE_TARGET: CAMPAIGN,
  ACTIVITY_MANY_LIKE_DONATE_TARGET: CAMPAIGN,
  ACTIVITY_PAUSE_DONATE_TARGET: CAMPAIGN,
  ACTIVITY_SUGGEST_CREATE_DISTRIBUTION_REPORT: CAMPAIGN,
  USER_FOLLOW_ADD_DONATE_TARGET: CAMPAIGN,
  USER_DONATE_TARGET_PAUSED: CAMPAIGN,
  USER_DONATE_TARGET_COMPLETED: CAMPAIGN,
  ACTIVITY_SAVE_UPDATE_DONATE_TARGET: [undefined, CAMPAIGN],
  USER_FOLLOW_DONATE_TARGET_EXPIRES: [undefined, CAMPAIGN],
  USER_FOLLOW_DONATE_TARGET_ABOUT_TO_EXPIRES: [undefined, CAMPAIGN],
  USER_DONATE_DONATE_TARGET_EXPIRES: [undefined, CAMPAIGN],
  OWNER_DONATE_TARGET_CREATE_COMPLETE: [undefined, CAMPAIGN],
  OWNER_DONATE_TARGET_COMPLETE_BEFORE: [undefined, CAMPAIGN],
  GET_DONATE_WEEK_DONATE_TARGET: [undefined, CAMPAIGN],
  DONEE_USER_DONATION_COUNT_PENDING: [undefined, undefined],
  ACTIVITY_LIKE_POST: POST,
  ACTIVITY_MANY_LIKE_POST: POST,
  USER_FOLLOW_ADD_BACKGROUND: POST,
  USER_FOLLOW_ADD_LINK: POST,
  USER_FOLLOW_ADD_MEDIA: POST,
  ACTIVITY_FOLLOW_USER: "/follow_list_screen",
  ACTIVITY_MANY_FOLLOW_USER: "/follow_list_screen",
  USER_FOLLOW_UPDATE_PROFILE_PHOTO: USER,
  USER_FOLLOW_UPDATE_BANNER: USER,
  USER_FOLLOW_CHANGE_USERNAME: USER,
  USER_FOLLOW_CHANGE_FULLNAME: USER,
  USER_FOLLOW_UPDATE_BIOGRAPHY: USER,
  ADMIN_VERIFIED_USER: USER,
  USER_BECOME_ORGANIZATION: "/menu_screen",
  ACTIVITY_SUGGEST_FOLLOW_NOTIFICATION_V2: "/interested_user_screen",
  DONATE_TARGET_THANKS: THANKS,
  OWNER_THANKS: THANKS,
  OWNER_DONATE_TARGET_DONATE: STATEMENT,
  OWNER_DONATE_TARGET_DONATE_MANY: STATEMENT,
  OWNER_USER_DONATE: STATEMENT,
  OWNER_USER_DONATE_MANY: STATEMENT,
  ACTIVITY_NOTIFICATION_FOR_DONATE_OWNER_WHEN_CHANGE_DONATE_TARGET: "/DonationDetailScreen",
  NEW_TRANSACTION_AT: ORDER,
  APPROVED_TRANSACTION_AT: ORDER,
  REJECTED_TRANSACTION_AT: ORDER,
  AT_TRANSACTION_PENDING: PARTNER,
  AT_TRANSACTION_CASHBACK: PARTNER,
  AT_TRANSACTION_REJECTED: PARTNER,
  AT_DONATE_SUCCESS: PARTNER,
  AT_DONATE_REJECTED: PARTNER,
  COMPANION_REQUEST: "/list-companion-sc",
  COMPANION_START: "/list-companion-sc",
  COMPANION_REACH: COMPANIES,
  COMPANION_END: COMPANIES,
  COMPANION_PAUSED: COMPANIES,
  COMPANION_APPROVED: COMPANIES,
  COMPANION_CANCELED: REFUSAL,
  COMPANION_DELETED: REFUSAL,
};

function leadsTo(type: string): readonly [string | undefined, string | undefined] {
  const known = LEADS[type] ?? (type.startsWith("PUSH_NOTI") || type.endsWith("_EVENT") ? EVENT : COMMENTS);
  return typeof known === "string" ? [known, known] : known;
}

function opened(told: Told, options?: { isFromList: boolean }): string | undefined {
  openNotified(told, options);
  const name = navigator.top?.name;
  navigator.top?.close();
  return name;
}

test("every kind leads to what it speaks of, from its push and from the list", { timeout: 30_000 }, async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const me = world.person("quan")!;
  const account = (await userProfileViewModelProvider.read().loadProfile())?.defaultBankAccount?.id;
  for (const type of NOTICE_TYPES) {
    const told = exampleOf(world, me, type);
    world.noticesOf(me).length = 0;
    world.notify(me.id, told);
    const { list } = await NotificationListClient.getListNotification();
    const row = toldBy(list[0]!, account);
    expect([opened(told), opened(row, { isFromList: true })], type).toEqual(leadsTo(type));
  }
});

test("who got an account since the start is led to its statement when told of the first donation to it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const { bankAccounts } = world.person("quan")!;
  world.person("lan")!.bankAccounts = bankAccounts;
  openNotified({ type: "OWNER_USER_DONATE" }, { isFromList: true });
  await vi.waitFor(() => expect(navigator.top?.name).toBe(STATEMENT));
  expect(navigator.snapshot().at(-1)?.element).toMatchObject({ props: { bankAccountId: bankAccounts[0]!.id } });
  navigator.top?.close();
});

test("the partner is never asked to sign in somebody whom a notification only shows", () => {
  const actor = { id: "7", fullname: "Lan" };
  const sent = { id: "1", type: "AT_DONATE_SUCCESS", createdTime: "2026-03-05T10:20:30", actor };
  expect(toldBy(UserNotification.read(sent), undefined).userId).toBeUndefined();
  const partner = { userId: "8", userName: "minh", path: "/orders" };
  expect(toldBy(UserNotification.read({ ...sent, notificationAT: partner }), undefined).userId).toBe("8");
});

test("who isn't signed in gets to nobody's followers, money or thanks; a chat needs its room and message", async () => {
  await logoutLocal();
  expect(opened({ type: "ACTIVITY_FOLLOW_USER" })).toBeUndefined();
  expect(opened({ type: "OWNER_USER_DONATE", bankAccountId: "a" })).toBeUndefined();
  expect(opened({ type: "OWNER_THANKS", donateId: "a" })).toBeUndefined();
  expect(opened({ type: "ADMIN_VERIFIED_USER", userId: "a" })).toBe("/login");
  const chat = { type: "ACTIVITY_FOR_NOTIFICATION_MESSAGE", roomId: "r", userId: "2" };
  expect(opened(chat)).toBeUndefined();
  expect(opened({ type: "activity_like_post", postId: "1" })).toBeUndefined();
  expect(opened({ type: "COMPANION_DELETED" })).toBeUndefined(); // the campaign is gone as well
});

test("who isn't signed in is asked to before a page that is theirs alone, which then opens", async () => {
  await using world = await startBackend();
  await logoutLocal();
  const chat = { type: "ACTIVITY_FOR_NOTIFICATION_MESSAGE", roomId: "r", messageId: "m", userId: "2" };
  openNotified(chat);
  navigator.top?.close(); // puts it off
  await new Promise((resolve) => setTimeout(resolve));
  expect(navigator.top).toBeUndefined();

  openNotified(chat);
  await signIn(world, "lan");
  navigator.top?.close();
  goOnAfterLogin();
  expect(navigator.top?.name).toBe("/DetailMessageScreen");
  navigator.top?.close();
});

test("a conversation takes the place of another one, and of what was asked over it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const chat = { type: "ACTIVITY_FOR_NOTIFICATION_MESSAGE", roomId: "r", messageId: "m" };
  openNotified({ ...chat, userId: "2" });
  navigator.open("", { kind: "sheet" });
  openNotified({ ...chat, userId: "4" });
  expect(navigator.snapshot()).toHaveLength(1);
  navigator.top?.close();
});
