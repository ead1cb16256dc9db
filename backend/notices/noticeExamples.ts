/*
 * Builds sample notifications whose content suits both the type and the receiver. A table gives
 * the kind of a type, and a pattern tells whether the thing told of should be the receiver's own
 * or somebody else's. The helpers then search posts, campaigns, events, comments, companions and
 * paid gifts for the best match, and step by step settle for less when there is none. The result
 * is one flat record of strings, in which fields of the kind can replace the actor's id.
 */
import { commentsOf } from "../data/comments.ts";
import { companionsOf, companionStatus, type CompanionStatus } from "../data/companions.ts";
import { allGiven } from "../money/given.ts";
import type { Person } from "../people.ts";
import type { World } from "../world.ts";

/**
 * Counts and amounts are text as well, so a gift's amount passes through String.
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
 * Derived from the table, so a type has to be put under a kind there to be listed here.
 */
export const NOTICE_TYPES: readonly string[] = Object.values(KINDS).flat();

/** What is told of these is the receiver's own, of all others somebody else's. */
const OF_RECEIVER = /^ACTIVITY_(?!SAVE)|OWNER|^DONEE_|^GET_/;

/** Something that fits what is told of it, if there is anything. */
function fitting<Thing extends { owner: Person }>(things: readonly Thing[], type: string, receiver: Person): Thing {
  // ACTIVITY_LIKE_POST asks for the receiver's own post, USER_FOLLOW_ADD_LINK for one of somebody
  // else who has a password. If the first search finds nothing, the second takes the first thing
  // of all for an own type, and otherwise anything that is not the receiver's, password or not.
  const isOwn = OF_RECEIVER.test(type);
  return (
    things.find(({ owner }) => (isOwn ? owner === receiver : owner !== receiver && owner.password)) ??
    things.find(({ owner }) => isOwn || owner !== receiver)!
  );
}

/** What somebody commented on, by the word that stands in the type; otherwise a post. */
function commented({ content }: World, receiver: Person, type: string): Data {
  // Matches both the ACTIVITY_REP_COMMENT types and those with REPLIES in them.
  const isReply = /_REP|REPLIES/.test(type);
  const about = <Thing extends Parameters<typeof commentsOf>[0] & { owner: Person }>(things: readonly Thing[]) => {
    // For a reply, a thing counts only if one of its comments has been answered; otherwise any
    // comment will do.
    const discussed = things.filter((thing) => commentsOf(thing).some(({ replies }) => !isReply || replies.length > 0));
    // Being discussed goes before ownership: if only other people's things have comments, one of
    // those is taken rather than an own thing without any. The whole list is used only when
    // nothing in it is discussed.
    return fitting(discussed.length > 0 ? discussed : things, type, receiver);
  };
  const [key, thing] = type.includes("MILESTONE")
    ? (["milestoneId", about(content.milestones)] as const)
    : type.includes("EVENT")
      ? (["eventId", about(content.events)] as const)
      : type.includes("DONATE_TARGET")
        ? (["donateTargetId", about(content.campaigns)] as const)
        : type.includes("CIRCUMSTANCE")
          ? (["circumstanceId", about(content.situations)] as const)
          : (["postId", about(content.posts)] as const);
  const comments = commentsOf(thing);
  const told = { [key]: thing.id, ownerFullname: thing.owner.fullname, countOtherPeopleLike: "4" };
  // The first comment may have no reply while a later one does, so all of them are searched. If
  // none is answered, the first comment is told of as for other types.
  const answered = isReply ? comments.find(({ replies }) => replies.length > 0) : undefined;
  if (answered) return { ...told, commentId: answered.replies[0]!.id, parentCommentId: answered.id };
  return { ...told, ...(comments[0] && { commentId: comments[0].id }) };
}

/** How a companion stands when something is told of them. */
const STATUS: Readonly<Record<string, CompanionStatus>> = {
  COMPANION_REQUEST: 1,
  COMPANION_START: 2,
  COMPANION_APPROVED: 2,
};

/**
 * A request or a start is told to the owner of the campaign, every other type to the companion.
 * From the pairs on the receiver's side it takes the first with the status that suits the type,
 * then any of theirs, then the first pair there is, so at least one campaign must have a
 * companion.
 */
function companionship({ content }: World, receiver: Person, type: string): Data {
  const isOwner = type === "COMPANION_REQUEST" || type === "COMPANION_START";
  const all = content.campaigns.flatMap((campaign) => companionsOf(campaign).map((each) => [campaign, each] as const));
  // Owners are compared as objects but companions by id, so both sides of the comparison switch
  // together.
  const theirs = all.filter(
    ([{ owner }, { personId }]) => (isOwner ? owner : personId) === (isOwner ? receiver : receiver.id),
  );
  // COMPANION_APPROVED looks for status 2; a type that is not in STATUS, such as COMPANION_END,
  // looks for 3.
  const fits = theirs.find(([campaign, each]) => companionStatus(campaign, each) === (STATUS[type] ?? 3));
  const [campaign, companion] = fits ?? theirs[0] ?? all[0]!;
  return {
    donateTargetId: campaign.id,
    donateTargetName: campaign.name,
    companionId: companion.id,
    ownerName: campaign.owner.fullname,
    userId: companion.personId,
    deleteReason: "Chiến dịch đã đủ người đồng hành.",
    cancelReason: "Đã lâu không có thêm khoản ủng hộ nào.",
  };
}

/**
 * Two questions about the type choose the gift: whether the receiver got it or gave it, and
 * whether it went to a person directly or to a campaign. OWNER_USER_DONATE asks for a direct gift
 * that the receiver got, DONATE_TARGET_THANKS for one that they gave to a campaign.
 */
function donation(world: World, receiver: Person, type: string): Data {
  // The list comes newest first, so each search below finds the latest gift that matches.
  const paid = allGiven(world).filter(({ gift }) => gift.paid);
  // OWNER_THANKS begins like the types for receivers, but it goes to the one who gave and is
  // therefore taken out.
  const isReceived = type.startsWith("OWNER_") && type !== "OWNER_THANKS";
  const isDirect = type === "OWNER_THANKS" || type.startsWith("OWNER_USER");
  const theirs = paid.filter((each) => (isReceived ? each.receiver.id : each.gift.donorId) === receiver.id);
  // A direct gift has null for its campaign, so the two sides are equal when the gift is of the
  // wanted sort. If not, any gift of the receiver's will do, then any paid one; there must be at
  // least one.
  const given = theirs.find((each) => isDirect === !each.campaign) ?? theirs[0] ?? paid[0]!;
  const { gift, campaign } = given;
  // The account belongs to whoever gets the notification, while ownerId below names whoever got
  // the gift.
  const account = receiver.bankAccounts.find(({ defaultAccount }) => defaultAccount);
  return {
    ...(campaign && { donateTargetId: campaign.id }),
    donateId: gift.id,
    donateCode: gift.code,
    donatedAmount: String(gift.amount),
    donatorNumber: "3",
    ownerId: given.receiver.id,
    ...(account && { bankAccountId: account.id }),
  };
}

/** Nobody did this. */
const WITHOUT_ACTOR =
  /^(GENERIC|PUSH_|ACTIVITY_SUGGEST|DONATE_TARGET_URGENT|GET_|DONEE_|OWNER_DONATE_TARGET_C|(NEW|APPROVED|REJECTED)_)/;

/** A notification of a kind, about things that fit it. The actor is somebody else. */
export function exampleOf(world: World, receiver: Person, type: string): Data {
  const { content } = world;
  const kind = Object.entries(KINDS).find(([, types]) => (types as readonly string[]).includes(type))?.[0];
  // Only these three kinds tell of a thing that is picked by its owner; the others find their
  // content in their own functions.
  const things = new Map(Object.entries({ post: content.posts, campaign: content.campaigns, event: content.events }));
  const thing = fitting<{ id: string; owner: Person }>(things.get(kind ?? "") ?? content.posts, type, receiver);
  const others = world.people.filter((each) => each !== receiver && each.verified && each.password);
  // For news from somebody else, the one who owns the thing must also be the one who acted: with
  // USER_FOLLOW_ADD_EVENT the actor is the owner of the event. When the thing is the receiver's,
  // another verified person with a password acts.
  const actor = things.has(kind ?? "") && !OF_RECEIVER.test(type) ? thing.owner : others[0]!;
  // Only the function of the chosen kind is run, so a world without paid gifts matters only to
  // donation types.
  const data: Record<string, () => Data> = {
    generic: () => ({ genericNotificationId: "generic-1" }),
    post: () => ({ postId: thing.id, likeNumber: "12", multimediaNumber: "3" }),
    campaign: () => ({
      donateTargetId: thing.id,
      likeNumber: "12",
      donationNumber: "7",
      donatedAmount: "3450000",
    }),
    event: () => ({ eventId: thing.id, followerNumber: "5", willParticipateNumber: "2" }),
    somebody: () => ({ followerNumber: "8", ...(type.endsWith("FULLNAME") && { oldFullname: "Tên ngày trước" }) }),
    donation: () => donation(world, receiver, type),
    // Each type has its own order by its place in the list: NEW_TRANSACTION_AT takes the first,
    // APPROVED_TRANSACTION_AT the second.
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
    companion: () => companionship(world, receiver, type),
    comment: () => ({ ...commented(world, receiver, type), otherUserId: receiver.id }),
  };
  // Without an actor only the userId is left out; the title below still needs the actor's name.
  const by: Data = WITHOUT_ACTOR.test(type) ? {} : { userId: actor.id };
  // The fields of the kind come after by on purpose of the result: for COMPANION_REQUEST the
  // userId is that of the companion, not of the actor. A type outside the table gets no such
  // fields.
  return { type, ...by, ...(kind && data[kind]!()), title: actor.fullname, body: type };
}
