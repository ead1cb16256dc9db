import { formatNumber } from "../../../core/formats/numbers.ts";
import { shortened } from "../../../core/formats/shortened.ts";
import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { andOthers, inQuotes, marked, shortName, shortTitle, type Piece } from "./pieces.ts";

type Sentence = (told: UserNotification) => readonly Piece[];

/** "Lan and 3 others liked your post." */
const actor = ({ actor: who }: UserNotification, others = 0): Piece[] => [
  marked(shortName(who?.fullname)),
  andOthers(others),
  " ",
];

const deed =
  (words: () => string): Sentence =>
  (told) => [...actor(told), words()];

const campaignName = ({ donateTarget }: UserNotification) => marked(inQuotes(shortTitle(donateTarget?.name)));

/** "The campaign “Warm coats” has been paused." */
const campaign =
  (words: () => string): Sentence =>
  (told) => [t("notification.target"), " ", campaignName(told), " ", words()];

const liked =
  (words: () => string, isMany: boolean): Sentence =>
  (told) => [...actor(told, (told.likeNumber ?? 0) - (isMany ? 0 : 1)), words()];

/** A single follower has nobody beside them. */
const followed =
  (isMany: boolean): Sentence =>
  (told) => {
    const count = told.followerNumber ?? 0;
    return [...actor(told, count === 1 && !isMany ? 0 : count), t("notification.activity-follow-user")];
  };

/** Donors may want to stay unknown. */
function donors(told: UserNotification, isMany: boolean): Piece[] {
  const others = andOthers((told.donatorNumber ?? 0) - (isMany ? 0 : 1));
  const name = told.actor ? marked(shortName(told.actor.fullname)) : t("notification.an-anonymous");
  return [name, others, " "];
}

const donatedToCampaign =
  (isMany: boolean): Sentence =>
  (told) => [...donors(told, isMany), t("notification.owner-donate-target-donate"), " ", campaignName(told), "."];

const donatedToUser =
  (isMany: boolean): Sentence =>
  (told) => [...donors(told, isMany), t("notification.owner-donate-target-donate-to-owner")];

function pronoun(gender: string | null | undefined): string {
  if (gender === "MALE") return t("notification.he");
  return gender === "FEMALE" ? t("notification.she") : t("notification.they");
}

const changedOwn =
  (words: (pronoun: string) => string): Sentence =>
  (told) => [...actor(told), words(pronoun(told.actor?.gender))];

const renamed: Sentence = (told) => {
  const { oldFullname, actor: who } = told;
  if (!oldFullname) return deed(() => t("notification.has-new-name"))(told);
  const change = t("notification.user-follow-change-fullname");
  const now = marked(shortened(who?.fullname ?? "", 20));
  return [t("notification.page"), " ", marked(shortened(oldFullname, 20)), " ", change, " ", now, "."];
};

const added: Sentence = (told) => {
  const count = told.multimediaNumber ?? 1;
  const isVideo = told.post?.subType === "VIDEO";
  const words = isVideo
    ? t("notification.user-follow-add-video", count)
    : t("notification.user-follow-add-media", count);
  return [...actor(told), words];
};

const reachedGoal: Sentence = ({ donateTarget }) => {
  if (!donateTarget) return [t("notification.reached-goal")];
  const { name, actualAmount, targetAmount } = donateTarget;
  const times = targetAmount > 0 ? (actualAmount ?? 0) / targetAmount : 1;
  const ratio = formatNumber(Math.round(times * 100) / 100);
  return [t("notification.owner-donate-target-complete-before", inQuotes(name), formatNumber(actualAmount), ratio)];
};

const missesReport: Sentence = ({ donateTarget }) => {
  const [before = "", after = ""] = t("notification.donate-is-expired-but-has-not-yet-created-report").split("{}");
  return [before, marked(inQuotes(shortTitle(donateTarget?.name))), after];
};

const expires = deed(() => t("notification.user-follow-donate-target-expires"));

/** What most kinds of notification say, by their type. */
export const GENERAL: Readonly<Record<string, Sentence>> = {
  ACTIVITY_LIKE_POST: liked(() => t("notification.activity-like-post"), false),
  ACTIVITY_MANY_LIKE_POST: liked(() => t("notification.activity-like-post"), true),
  ACTIVITY_LIKE_DONATE_TARGET: liked(() => t("notification.activity-like-donate-target"), false),
  ACTIVITY_MANY_LIKE_DONATE_TARGET: liked(() => t("notification.activity-like-donate-target"), true),
  ACTIVITY_FOLLOW_USER: followed(false),
  ACTIVITY_MANY_FOLLOW_USER: followed(true),
  ACTIVITY_SAVE_UPDATE_DONATE_TARGET: (told) => [
    ...actor(told),
    t("notification.activity-save-update-donate-target", inQuotes(told.donateTarget?.name)),
  ],
  USER_FOLLOW_ADD_BACKGROUND: deed(() => t("notification.user-follow-add-background")),
  USER_FOLLOW_UPDATE_PROFILE_PHOTO: changedOwn((own) => t("notification.user-follow-update-profile-photo", own)),
  USER_FOLLOW_UPDATE_BANNER: changedOwn((own) => t("notification.user-follow-update-banner", own)),
  USER_FOLLOW_DONATE_TARGET_EXPIRES: expires,
  USER_FOLLOW_DONATE_TARGET_ABOUT_TO_EXPIRES: expires,
  USER_DONATE_DONATE_TARGET_EXPIRES: expires,
  USER_FOLLOW_ADD_LINK: deed(() => t("notification.user-follow-add-link")),
  USER_FOLLOW_ADD_MEDIA: added,
  USER_FOLLOW_CHANGE_USERNAME: deed(() => t("notification.user-follow-change-username")),
  USER_FOLLOW_CHANGE_FULLNAME: renamed,
  USER_FOLLOW_UPDATE_BIOGRAPHY: deed(() => t("notification.user-follow-update-biography")),
  USER_FOLLOW_ADD_DONATE_TARGET: deed(() => t("notification.user-follow-add-donate-target")),
  USER_DONATE_TARGET_PAUSED: campaign(() => t("notification.user-donate-target-paused")),
  USER_DONATE_TARGET_COMPLETED: campaign(() => t("notification.user-donate-target-completed")),
  ACTIVITY_PAUSE_DONATE_TARGET: campaign(() => t("notification.target-pause-notice")),
  DONATE_TARGET_THANKS: (told) => [t("notification.donate-target-thanks"), " ", campaignName(told), "."],
  ACTIVITY_SUGGEST_CREATE_DISTRIBUTION_REPORT: missesReport,
  OWNER_THANKS: ({ user }) => [t("notification.donate-thanks-to-owner"), " ", marked(shortName(user?.fullname)), "."],
  OWNER_DONATE_TARGET_CREATE_COMPLETE: () => [t("notification.owner-donate-target-create-complete")],
  OWNER_DONATE_TARGET_DONATE: donatedToCampaign(false),
  OWNER_DONATE_TARGET_DONATE_MANY: donatedToCampaign(true),
  OWNER_USER_DONATE: donatedToUser(false),
  OWNER_USER_DONATE_MANY: donatedToUser(true),
  USER_BECOME_ORGANIZATION: deed(() => t("notification.personal-account-to-organizational-account")),
  OWNER_DONATE_TARGET_COMPLETE_BEFORE: reachedGoal,
  DONEE_USER_DONATION_COUNT_PENDING: ({ donationNumber }) => [
    t("notification.donee-user-donation-count-pending", donationNumber ?? 0),
  ],
  GENERIC: ({ genericNotification }) => [genericNotification?.message ?? ""],
  GET_DONATE_WEEK_DONATE_TARGET: ({ donateTarget, donationNumber, donatedAmount }) => [
    t(
      "notification.get-donate-week-donate-target",
      inQuotes(donateTarget?.name),
      donationNumber ?? 0,
      formatNumber(donatedAmount),
    ),
  ],
  ADMIN_VERIFIED_USER: (told) => [
    t("notification.account"),
    " ",
    ...actor(told),
    t("notification.verified-account-notification"),
  ],
  ACTIVITY_SUGGEST_FOLLOW_NOTIFICATION_V2: () => [t("notification.you-dont-have-friend")],
};
