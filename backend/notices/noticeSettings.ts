import * as s from "../../src/core/schema.ts";

/** What somebody wants to be told of. */
export const NOTICE_SETTING = {
  notifyYourAccount: s.boolean,
  notifyYourActivity: s.boolean,
  notifyYourFollowingAccount: s.boolean,
  notifyDonateTarget: s.boolean,
  allowReceiveNotification: s.boolean,
};
export type NoticeSetting = Readonly<Record<keyof typeof NOTICE_SETTING, boolean>>;

export const EVERYTHING: NoticeSetting = {
  notifyYourAccount: true,
  notifyYourActivity: true,
  notifyYourFollowingAccount: true,
  notifyDonateTarget: true,
  allowReceiveNotification: true,
};

/** Which switch each kind of notification heeds; the first that fits. The others always come. */
const HEEDED: readonly (readonly [RegExp, keyof NoticeSetting])[] = [
  [/^USER_FOLLOW_/, "notifyYourFollowingAccount"],
  [/^(ADMIN_VERIFIED_USER|USER_BECOME_ORGANIZATION|OWNER_USER_DONATE)/, "notifyYourAccount"],
  [/^(OWNER_|USER_DONATE_|DONATE_TARGET_|COMPANION_)/, "notifyDonateTarget"],
  [/^ACTIVITY_/, "notifyYourActivity"],
];

export const isChat = (type: string | undefined): boolean =>
  type?.startsWith("ACTIVITY_FOR_NOTIFICATION_MESSAGE") ?? false;

export function wants(setting: NoticeSetting = EVERYTHING, type = ""): boolean {
  if (!setting.allowReceiveNotification) return false;
  const heeded = isChat(type) ? undefined : HEEDED.find(([kind]) => kind.test(type))?.[1];
  return heeded === undefined || setting[heeded];
}
