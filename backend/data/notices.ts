import type { Person } from "../people.ts";
import { commentsOf, likersOf } from "./comments.ts";
import type { Content } from "./content.ts";
import { paidGifts } from "./gifts.ts";
import { Dice } from "./random.ts";
import { HOUR, MINUTE } from "./times.ts";

/** What somebody was told. The data name the kind and, by their ids, what it is about, as pushed messages do. */
export interface Notice {
  readonly id: string;
  created: number;
  readonly data: Readonly<Record<string, string>>;
  read: boolean;
}

type Data = Notice["data"];

/** What others did with somebody's posts. */
function aboutPosts({ posts }: Content, person: Person): Data[] {
  return posts
    .filter(({ owner }) => owner === person)
    .flatMap((post) => {
      const told: Data[] = [];
      const [liker, ...others] = [...likersOf(post)].filter((id) => id !== person.id);
      const comment = commentsOf(post).find(({ authorId }) => authorId !== person.id);
      const postId = post.id;
      if (liker)
        told.push({ type: "ACTIVITY_MANY_LIKE_POST", postId, userId: liker, likeNumber: String(others.length) });
      if (comment) {
        const { id: commentId, authorId: userId } = comment;
        told.push({ type: "ACTIVITY_COMMENT_POST_NOTIFICATION", postId, userId, commentId });
      }
      return told;
    });
}

function aboutGifts({ campaigns }: Content, person: Person): Data[] {
  return campaigns
    .filter(({ owner }) => owner === person)
    .flatMap((campaign) =>
      paidGifts(campaign)
        .slice(0, 2)
        .map(({ id, donorId, incognito, amount }) => ({
          type: "OWNER_DONATE_TARGET_DONATE",
          donateTargetId: campaign.id,
          donateId: id,
          donatedAmount: String(amount),
          ...(donorId && !incognito && { userId: donorId }),
        })),
    );
}

/** What people did whom one may follow. */
function aboutOthers({ posts, events, campaigns }: Content, person: Person, dice: Dice): Data[] {
  const isOther = ({ owner }: { owner: Person }) => owner !== person && owner.verified;
  const running = campaigns.filter((campaign) => isOther(campaign) && campaign.state === "running");
  return [
    ...dice.some(posts.filter(isOther), 14).map(({ id, owner, type, medias }) => ({
      type: type === "LINK" ? "USER_FOLLOW_ADD_LINK" : "USER_FOLLOW_ADD_MEDIA",
      postId: id,
      userId: owner.id,
      multimediaNumber: String(Math.max(1, medias.length)),
    })),
    ...dice
      .some(events.filter(isOther), 3)
      .map(({ id, owner }) => ({ type: "USER_FOLLOW_ADD_EVENT", eventId: id, userId: owner.id })),
    ...dice
      .some(running, 4)
      .map(({ id, owner }) => ({ type: "USER_FOLLOW_ADD_DONATE_TARGET", donateTargetId: id, userId: owner.id })),
  ];
}

/** What those were told who can sign in, newest first. */
export function makeNotices(person: Person, content: Content, now: number): Notice[] {
  if (!person.password) return [];
  const dice = new Dice(`notices for ${person.id}`);
  const told: Data[] = [
    { type: "GENERIC", genericNotificationId: "generic-1" },
    ...aboutPosts(content, person),
    ...aboutGifts(content, person),
    ...aboutOthers(content, person, dice),
  ];
  let created = now;
  return dice.some(told, 45).map((data, at) => {
    created -= dice.between(5, 300) * MINUTE + at * HOUR;
    return { id: `n-${person.id}-${at + 1}`, created, data, read: at > 4 };
  });
}
