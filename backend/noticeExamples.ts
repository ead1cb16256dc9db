/*
 * Builds sample notifications for a receiver, with ids and names taken from what the world holds.
 * The type is looked up in a table of kinds, and the kind chooses the function that gathers the
 * fields; comments, companions and donations have helpers of their own. The result is one flat
 * record of strings with the type, those fields, a title and a body. Many picks take the first
 * entry of a list, so the world must hold content for the kinds that are asked for.
 */
import { commentsOf } from "./data/comments.ts";
import { companionsOf } from "./data/companions.ts";
import { paidGifts } from "./data/gifts.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/**
 * Numbers go in as text too, such as "12" for likes or String(gift.amount) for money.
 */
type Data = Record<string, string>;

/** What each kind of notification tells of. */
const KINDS = {
  generic: ["GENERIC"],
  post: [
    "ACTIVITY_LIKE_POST",
    "ACTIVITY_MANY_LIKE_POST",
    "USER_FOLLOW_ADD_BACKGROUND",
    "USER_FOLLOW_ADD_LINK",
    "USER_FOLLOW_ADD_MEDIA",
  ],
  campaign: [
    "DONATE_TARGET_URGENT",
    "ACTIVITY_LIKE_DONATE_TARGET",
    "ACTIVITY_MANY_LIKE_DONATE_TARGET",
    "ACTIVITY_SAVE_UPDATE_DONATE_TARGET",
    "ACTIVITY_PAUSE_DONATE_TARGET",
    "ACTIVITY_SUGGEST_CREATE_DISTRIBUTION_REPORT",
    "USER_FOLLOW_ADD_DONATE_TARGET",
    "USER_FOLLOW_DONATE_TARGET_EXPIRES",
    "USER_FOLLOW_DONATE_TARGET_ABOUT_TO_EXPIRES",
    "USER_DONATE_DONATE_TARGET_EXPIRES",
    "USER_DONATE_TARGET_PAUSED",
    "USER_DONATE_TARGET_COMPLETED",
    "OWNER_DONATE_TARGET_CREATE_COMPLETE",
    "OWNER_DONATE_TARGET_COMPLETE_BEFORE",
    "DONEE_USER_DONATION_COUNT_PENDING",
    "GET_DONATE_WEEK_DONATE_TARGET",
  ],
  event: [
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
  somebody: [
    "ACTIVITY_FOLLOW_USER",
    "ACTIVITY_MANY_FOLLOW_USER",
    "USER_FOLLOW_UPDATE_PROFILE_PHOTO",
    "USER_FOLLOW_UPDATE_BANNER",
    "USER_FOLLOW_CHANGE_USERNAME",
    "USER_FOLLOW_CHANGE_FULLNAME",
    "USER_FOLLOW_UPDATE_BIOGRAPHY",
    "ADMIN_VERIFIED_USER",
    "USER_BECOME_ORGANIZATION",
    "ACTIVITY_SUGGEST_FOLLOW_NOTIFICATION_V2",
  ],
  donation: [
    "DONATE_TARGET_THANKS",
    "OWNER_THANKS",
    "OWNER_DONATE_TARGET_DONATE",
    "OWNER_DONATE_TARGET_DONATE_MANY",
    "OWNER_USER_DONATE",
    "OWNER_USER_DONATE_MANY",
    "ACTIVITY_NOTIFICATION_FOR_DONATE_OWNER_WHEN_CHANGE_DONATE_TARGET",
  ],
  order: ["NEW_TRANSACTION_AT", "APPROVED_TRANSACTION_AT", "REJECTED_TRANSACTION_AT"],
  partner: [
    "AT_TRANSACTION_PENDING",
    "AT_TRANSACTION_CASHBACK",
    "AT_TRANSACTION_REJECTED",
    "AT_DONATE_SUCCESS",
    "AT_DONATE_REJECTED",
  ],
  companion: [
    "COMPANION_REQUEST",
    "COMPANION_REACH",
    "COMPANION_START",
    "COMPANION_END",
    "COMPANION_PAUSED",
    "COMPANION_APPROVED",
    "COMPANION_CANCELED",
    "COMPANION_DELETED",
  ],
  comment: [
    "ACTIVITY_COMMENT_POST_NOTIFICATION",
    "ACTIVITY_COMMENT_MILESTONE_NOTIFICATION",
    "ACTIVITY_COMMENT_EVENT_NOTIFICATION",
    "ACTIVITY_COMMENT_DONATE_TARGET_NOTIFICATION",
    "ACTIVITY_COMMENT_CIRCUMSTANCE_NOTIFICATION",
    "ACTIVITY_REP_COMMENT_POST_NOTIFICATION_FOR_OWNER",
    "ACTIVITY_REP_COMMENT_DONATE_TARGET_NOTIFICATION_FOR_OWNER",
    "ACTIVITY_REP_COMMENT_EVENT_NOTIFICATION_FOR_OWNER",
    "ACTIVITY_REP_COMMENT_MILESTONE_NOTIFICATION_FOR_OWNER",
    "ACTIVITY_REP_COMMENT_CIRCUMSTANCE_NOTIFICATION_FOR_OWNER",
    "ACTIVITY_COMMENT_REPLIES_NOTIFICATION",
    "ACTIVITY_FOR_USERS_REPLIES_COMMENT_NOTIFICATION",
    "ACTIVITY_COMMENT_LIKE_NOTIFICATION",
    "ACTIVITY_COMMENT_LIKE_MANY_NOTIFICATION",
  ],
} as const;

/**
 * Kind after kind, in the order of the table. A type added to KINDS turns up here by itself.
 */
export const NOTICE_TYPES: readonly string[] = Object.values(KINDS).flat();

/** What somebody commented on, by the word that stands in the type; otherwise a post. */
function commented({ content }: World, type: string): Data {
  // ACTIVITY_COMMENT_LIKE_NOTIFICATION holds none of the four words and so gets a post, the first
  // one that has comments. The other things are simply the first of their list, whether commented
  // on or not.
  const [key, thing] = type.includes("MILESTONE")
    ? (["milestoneId", content.milestones[0]!] as const)
    : type.includes("EVENT")
      ? (["eventId", content.events[0]!] as const)
      : type.includes("DONATE_TARGET")
        ? (["donateTargetId", content.campaigns[0]!] as const)
        : type.includes("CIRCUMSTANCE")
          ? (["circumstanceId", content.situations[0]!] as const)
          : (["postId", content.posts.find((post) => commentsOf(post).length > 0)!] as const);
  const [comment] = commentsOf(thing);
  const told = { [key]: thing.id, ownerFullname: thing.owner.fullname, countOtherPeopleLike: "4" };
  // ACTIVITY_REP_COMMENT_EVENT_NOTIFICATION_FOR_OWNER matches through _REP and tells of a reply.
  // Only the first comment is asked for one; if it has none, the comment itself is told of
  // instead.
  const reply = /_REP|REPLIES/.test(type) ? comment?.replies[0] : undefined;
  if (reply) return { ...told, commentId: reply.id, parentCommentId: comment!.id };
  // Without any comment the spread adds nothing, and commentId is left out rather than set to
  // undefined.
  return { ...told, ...(comment && { commentId: comment.id }) };
}

/**
 * Looks first for somebody else's campaign that the receiver accompanies, so that the notification
 * is about the receiver. Failing that, it takes a campaign with at least two companions, and one
 * such campaign has to exist.
 */
function companionship({ content }: World, receiver: Person): Data {
  const theirs = content.campaigns.find(
    (campaign) =>
      campaign.owner !== receiver && companionsOf(campaign).some(({ personId }) => personId === receiver.id),
  );
  const campaign = theirs ?? content.campaigns.find((each) => companionsOf(each).length > 1)!;
  const companions = companionsOf(campaign);
  // In a campaign found by the fallback the receiver may not be among the companions, and then the
  // first companion stands in.
  const companion = companions.find(({ personId }) => personId === receiver.id) ?? companions[0]!;
  return {
    donateTargetId: campaign.id,
    donateTargetName: campaign.name,
    companionId: companion.id,
    ownerName: campaign.owner.fullname,
    userId: companion.personId,
    cancelReason: "Chiến dịch đã đủ người đồng hành.",
    deleteReason: "Đã lâu không có thêm khoản ủng hộ nào.",
  };
}

/**
 * Prefers a campaign that the receiver owns, and within it a gift that the receiver made; each
 * choice falls back to the first entry. The chosen campaign needs at least one paid gift, since
 * the id, code and amount are read from it.
 */
function donation({ content }: World, receiver: Person): Data {
  const campaign = content.campaigns.find(({ owner }) => owner === receiver) ?? content.campaigns[0]!;
  const gifts = paidGifts(campaign);
  const gift = gifts.find(({ donorId }) => donorId === receiver.id) ?? gifts[0]!;
  // This is the receiver's own account, not that of the campaign. Without a default account the
  // field is left out.
  const account = receiver.bankAccounts.find(({ defaultAccount }) => defaultAccount);
  return {
    donateTargetId: campaign.id,
    donateId: gift.id,
    donateCode: gift.code,
    donatedAmount: String(gift.amount),
    donatorNumber: "3",
    ownerId: campaign.owner.id,
    ...(account && { bankAccountId: account.id }),
  };
}

/** Nobody did this. */
const WITHOUT_ACTOR =
  /^(GENERIC|PUSH_|ACTIVITY_SUGGEST|DONATE_TARGET_URGENT|GET_|DONEE_|OWNER_DONATE_TARGET_C|(NEW|APPROVED|REJECTED)_)/;

/** A notification of a kind, about things that are there. The actor is somebody else who can sign in. */
export function exampleOf(world: World, receiver: Person, type: string): Data {
  const { content } = world;
  // There must be at least one other person who is verified and has a password, because the title
  // below is always the actor's name.
  const actor = world.people.find((each) => each !== receiver && each.verified && each.password)!;
  // A type that is not in the table leaves kind undefined. The notification then carries only
  // type, actor, title and body.
  const kind = Object.entries(KINDS).find(([, types]) => (types as readonly string[]).includes(type))?.[0];
  // These are functions so that only the chosen kind is worked out. A world without orders, for
  // example, can still give an example of a post.
  const data: Record<string, () => Data> = {
    generic: () => ({ genericNotificationId: "generic-1" }),
    post: () => ({ postId: content.posts[0]!.id, likeNumber: "12", multimediaNumber: "3" }),
    campaign: () => ({
      donateTargetId: content.campaigns[0]!.id,
      likeNumber: "12",
      donationNumber: "7",
      donatedAmount: "3450000",
    }),
    event: () => ({ eventId: content.events[0]!.id, followerNumber: "5", willParticipateNumber: "2" }),
    somebody: () => ({ followerNumber: "8", ...(type.endsWith("FULLNAME") && { oldFullname: "Tên ngày trước" }) }),
    donation: () => donation(world, receiver),
    // The place of the type in its list chooses the order: REJECTED_TRANSACTION_AT is at index 2
    // and takes the third order. So the world needs at least as many orders as there are types
    // here.
    order: () => ({ orderId: world.orders[KINDS.order.findIndex((each) => each === type)]!.id }),
    partner: () => ({
      userId: receiver.id,
      userName: receiver.username,
      path: "/don-hang/HG240318",
      orderCode: "HG240318",
      orderAmount: "150000",
      organizationName: "Quỹ Áo Ấm",
      campaignName: "Tủ sách vùng cao",
    }),
    companion: () => companionship(world, receiver),
    comment: () => ({ ...commented(world, type), otherUserId: receiver.id }),
  };
  // The pattern ends in OWNER_DONATE_TARGET_C to catch the CREATE_COMPLETE and COMPLETE_BEFORE
  // types, while OWNER_DONATE_TARGET_DONATE keeps its actor.
  const by: Data = WITHOUT_ACTOR.test(type) ? {} : { userId: actor.id };
  // The order of the spreads matters: the userId of a partner or companion notification replaces
  // the actor's. The title still names the actor, even where by is empty.
  return { type, ...by, ...(kind && data[kind]!()), title: actor.fullname, body: type };
}
