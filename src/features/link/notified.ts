import { MAIN_MENU, changePage } from "../../core/navigation/mainMenu.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { offerLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { openSignedIn, returnAfterLogin } from "../account/afterLogin.ts";
import { openLogin } from "../account/routes.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { openCompanionManagement, openListCampaignCompanion } from "../companion/routes.ts";
import { openPaidDonateResult } from "../donation/history/routes.ts";
import { openDonationDetail } from "../donation/routes.ts";
import { openEventDetail } from "../event/routes.ts";
import { openPostDetail } from "../feed/routes.ts";
import { openMenuScreen } from "../menu/routes.ts";
import { openDetailMessage } from "../message/routes.ts";
import { openDetailRequestNotification, openGenericDetail } from "../notification/routes.ts";
import { openAtWebview, openInfoCart } from "../partner/routes.ts";
import { openFollowList, openInterestedUser } from "../profile/routes.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { openAccountStatement } from "../statement/routes.ts";
import { openUserPage } from "../userPage/routes.ts";
import { CommentTypeList, navigateToCommentScreen } from "./navigateToCommentScreen.ts";

/** What a notification tells, under the keys of a pushed message. One in the list tells the same: see `toldBy`. */
export type Told = Readonly<Record<string, string | undefined>>;

type Open = (told: Told) => unknown;

/** Opens nothing where the notification doesn't name what the page needs. */
const by =
  (key: string, open: (id: string) => unknown, otherwise?: () => unknown): Open =>
  ({ [key]: id }) =>
    id ? open(id) : otherwise?.();

/** The same for what can be deleted. Its notification stays, and says so when somebody taps it. */
const ifStillThere = (key: string, open: (id: string) => unknown): Open => by(key, open, tellGone);

/** For pages that would only fail for a visitor, such as somebody whose sign-in has run out. */
const afterSignIn = (open: () => unknown) => (getTokenInfo() ? openSignedIn(open) : returnAfterLogin(open, offerLogin));

const openPost = ifStillThere("postId", (postId) => openPostDetail({ postId }));
const openCampaign = ifStillThere("donateTargetId", (donateTargetId) => openDonateTargetDetail({ donateTargetId }));
const openEvent = ifStillThere("eventId", (eventId) => openEventDetail({ eventId }));
const openUser = by("userId", (userId) => openUserPage({ userId }));
const openOrder = by("orderId", (id) => afterSignIn(() => openInfoCart({ id })));

const openOwnStatement = (bankAccountId: string) => openAccountStatement({ bankAccountId, isOwner: true });

/** Whoever is told of a first donation may have got their account since their profile was loaded. */
async function openNewStatement(): Promise<void> {
  await attempt(async () => {
    const profile = await unlessLeft(userProfileViewModelProvider.read().loadProfile());
    const id = profile?.defaultBankAccount?.id;
    if (id) void openOwnStatement(id);
    else showErrorMessage(t("base.fail_to_load"));
  });
}

const openStatement = by(
  "bankAccountId",
  (id) => afterSignIn(() => openOwnStatement(id)),
  () => afterSignIn(openNewStatement),
);
const openThanks = by("donateId", (donateId) => afterSignIn(() => openPaidDonateResult({ donateId })));
const openDonation = by("donateId", (id) => afterSignIn(() => openDonationDetail({ id })));

const openPartner: Open = ({ userId = "", userName = "", path = "" }) =>
  afterSignIn(() => openAtWebview({ userId, userName, path }));

/**
 * The signed-in user's own menu: a tab of the main frame, where that is what they see. It looks different for who has
 * become an organisation.
 */
function openMenu(): void {
  void userProfileViewModelProvider.read().loadProfile();
  if (navigator.topPage?.name === MAIN_MENU) changePage("menu", { isTap: false });
  else void openMenuScreen();
}

/** The app looks different for who was verified. Their page needn't wait until it knows. */
function openVerified(userId: string): void {
  if (!getTokenInfo()) return void openLogin();
  void userProfileViewModelProvider.read().loadProfile();
  return void openUserPage({ userId });
}

const openRefusal: Open = ({ type = "", ownerName, donateTargetName, cancelReason, deleteReason }) => {
  const isDeleted = type === "COMPANION_DELETED";
  const reason = isDeleted ? deleteReason : cancelReason;
  if (!donateTargetName && !reason) return tellGone();
  return openDetailRequestNotification({ isDeleted, ownerName, donateTargetName, reason });
};

const openChat: Open = ({ roomId, messageId, userId }) =>
  roomId && messageId && afterSignIn(() => openDetailMessage({ roomId, messageId, userId }));

const openComments: Open = (told) => navigateToCommentScreen({ ...told, ownerName: told.ownerFullname });

/** Where each kind of notification leads. Of the others, some have nothing to show, and newer ones are unknown. */
const DESTINATIONS: readonly (readonly [Open, ...types: readonly string[]])[] = [
  [by("genericNotificationId", (id) => openGenericDetail({ id })), "GENERIC"],
  [
    openCampaign,
    "DONATE_TARGET_URGENT",
    "ACTIVITY_LIKE_DONATE_TARGET",
    "ACTIVITY_MANY_LIKE_DONATE_TARGET",
    "ACTIVITY_PAUSE_DONATE_TARGET",
    "USER_FOLLOW_ADD_DONATE_TARGET",
    "USER_DONATE_TARGET_PAUSED",
    "USER_DONATE_TARGET_COMPLETED",
    "ACTIVITY_SUGGEST_CREATE_DISTRIBUTION_REPORT",
  ],
  [
    openEvent,
    "USER_FOLLOW_ADD_EVENT",
    "PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_USER_FOLLOW_EVENT",
    "PUSH_NOTI_BEFORE_3_DAYS_EVENT_START_TO_OWNER_EVENT",
    "PUSH_NOTI_EVENT_START_TO_USER_FOLLOW_EVENT",
    "PUSH_NOTI_EVENT_START_TO_OWNER_EVENT",
    "PUSH_NOTI_EVENT_END_TO_OWNER",
    "ACTIVITY_FOLLOW_EVENT",
    "ACTIVITY_WILL_PARTICIPATE_EVENT",
    "ACTIVITY_MANY_FOLLOW_EVENT",
    "ACTIVITY_MANY_WILL_PARTICIPATE_EVENT",
  ],
  [
    openPost,
    "ACTIVITY_LIKE_POST",
    "ACTIVITY_MANY_LIKE_POST",
    "USER_FOLLOW_ADD_BACKGROUND",
    "USER_FOLLOW_ADD_LINK",
    "USER_FOLLOW_ADD_MEDIA",
  ],
  [() => afterSignIn(() => openFollowList({ tab: 1 })), "ACTIVITY_FOLLOW_USER", "ACTIVITY_MANY_FOLLOW_USER"],
  [
    openUser,
    "USER_FOLLOW_UPDATE_PROFILE_PHOTO",
    "USER_FOLLOW_UPDATE_BANNER",
    "USER_FOLLOW_CHANGE_USERNAME",
    "USER_FOLLOW_CHANGE_FULLNAME",
    "USER_FOLLOW_UPDATE_BIOGRAPHY",
  ],
  [by("userId", openVerified), "ADMIN_VERIFIED_USER"],
  [openThanks, "DONATE_TARGET_THANKS", "OWNER_THANKS"],
  [
    openStatement,
    "OWNER_DONATE_TARGET_DONATE",
    "OWNER_DONATE_TARGET_DONATE_MANY",
    "OWNER_USER_DONATE",
    "OWNER_USER_DONATE_MANY",
  ],
  [() => afterSignIn(openMenu), "USER_BECOME_ORGANIZATION"],
  [openDonation, "ACTIVITY_NOTIFICATION_FOR_DONATE_OWNER_WHEN_CHANGE_DONATE_TARGET"],
  [openOrder, "NEW_TRANSACTION_AT", "APPROVED_TRANSACTION_AT", "REJECTED_TRANSACTION_AT"],
  [
    openPartner,
    "AT_TRANSACTION_PENDING",
    "AT_TRANSACTION_CASHBACK",
    "AT_TRANSACTION_REJECTED",
    "AT_DONATE_SUCCESS",
    "AT_DONATE_REJECTED",
  ],
  [openRefusal, "COMPANION_CANCELED", "COMPANION_DELETED"],
  [() => afterSignIn(() => openListCampaignCompanion({ initialIndex: 1 })), "COMPANION_APPROVED"],
  [
    () => afterSignIn(() => openListCampaignCompanion({ initialIndex: 2 })),
    "COMPANION_REACH",
    "COMPANION_PAUSED",
    "COMPANION_END",
  ],
  [
    ifStillThere("donateTargetId", (donateTargetId) => afterSignIn(() => openCompanionManagement({ donateTargetId }))),
    "COMPANION_REQUEST",
    "COMPANION_START",
  ],
  [openChat, "ACTIVITY_FOR_NOTIFICATION_MESSAGE", "ACTIVITY_FOR_NOTIFICATION_MESSAGE_SYSTEM"],
  [openComments, ...CommentTypeList],
  [() => afterSignIn(() => openInterestedUser()), "ACTIVITY_SUGGEST_FOLLOW_NOTIFICATION_V2"],
];

/** What opens only from the list, or differently from there. */
const FROM_LIST: typeof DESTINATIONS = [
  [
    openCampaign,
    "ACTIVITY_SAVE_UPDATE_DONATE_TARGET",
    "USER_FOLLOW_DONATE_TARGET_EXPIRES",
    "USER_FOLLOW_DONATE_TARGET_ABOUT_TO_EXPIRES",
    "USER_DONATE_DONATE_TARGET_EXPIRES",
    "OWNER_DONATE_TARGET_COMPLETE_BEFORE",
    "GET_DONATE_WEEK_DONATE_TARGET",
  ],
  [
    ifStillThere("donateTargetId", (donateTargetId) => openDonateTargetDetail({ donateTargetId, popUp: true })),
    "OWNER_DONATE_TARGET_CREATE_COMPLETE",
  ],
  [by("userId", (userId) => openUserPage({ userId, popUp: true })), "ADMIN_VERIFIED_USER"],
];

/** Opens what a notification speaks of. */
export function openNotified(told: Told, { isFromList = false } = {}): void {
  const { type = "" } = told;
  const leadsThere = ([, ...types]: (typeof DESTINATIONS)[number]) => types.includes(type);
  const [open] = (isFromList && FROM_LIST.find(leadsThere)) || DESTINATIONS.find(leadsThere) || [];
  open?.(told);
}
