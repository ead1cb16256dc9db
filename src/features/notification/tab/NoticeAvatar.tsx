import type { ComponentType, ReactNode } from "react";
import IconCalendar from "~icons/tabler/calendar-event";
import IconConfetti from "~icons/tabler/confetti";
import IconFlower from "~icons/tabler/flower";
import IconFriends from "~icons/tabler/friends";
import IconGift from "~icons/tabler/gift";
import IconHeart from "~icons/tabler/heart-filled";
import IconHandshake from "~icons/tabler/heart-handshake";
import IconMasks from "~icons/tabler/masks-theater";
import IconRocket from "~icons/tabler/rocket";
import IconShop from "~icons/tabler/shopping-bag";
import IconSpeaker from "~icons/tabler/speakerphone";
import IconSpy from "~icons/tabler/spy";
import logo from "../../../assets/images/brands/quenara_round.svg";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import type { UserNotification } from "../records.ts";

type Icon = ComponentType<{ className: string }>;

const SIZE = 40;

/** What stands for somebody whom the notification doesn't show: one of several, always the same for each. */
const PUBLISHED: readonly Icon[] = [IconSpeaker, IconRocket, IconConfetti];
const THANKS: readonly Icon[] = [IconHeart, IconHandshake, IconFlower, IconGift];
const ANONYMOUS: readonly Icon[] = [IconSpy, IconMasks];

function iconsFor({ type, actor }: UserNotification): readonly Icon[] {
  if (type === "OWNER_DONATE_TARGET_CREATE_COMPLETE") return PUBLISHED;
  if (type === "DONATE_TARGET_THANKS" || type === "OWNER_THANKS") return THANKS;
  return !actor && /^OWNER_(DONATE_TARGET|USER)_DONATE/.test(type) ? ANONYMOUS : [];
}

/** The same number for the same text, in every run. */
function numberOf(text: string): number {
  let number = 0;
  for (const letter of text) number = (number * 31 + letter.codePointAt(0)!) % 1_000_003;
  return number;
}

function Sign({ icon: Shown }: { icon: Icon }): ReactNode {
  return (
    <span className="flex size-10 shrink-0 items-center justify-center rounded-full bg-primary-light text-primary-dark">
      <Shown className="size-6" />
    </span>
  );
}

const person = (photo: Parameters<typeof CircleUserAvatar>[0]["photo"]) => (
  <CircleUserAvatar photo={photo} size={SIZE} gap={0.5} plainRing />
);
const ourselves = <img src={logo} alt="" width={SIZE} height={SIZE} className="shrink-0" />;

const OF_EVENT_OWNER = /^(USER_FOLLOW_ADD_EVENT|ACTIVITY_(MANY_)?(FOLLOW|WILL_PARTICIPATE)_EVENT)$/;

/** Whom or what a notification shows beside its words. */
export function NoticeAvatar({ notification }: { notification: UserNotification }): ReactNode {
  const { id, type, actor, event, zivu2ZirizOrder: order, notificationAT, companion } = notification;
  if (event) return OF_EVENT_OWNER.test(type) ? person(event.owner?.profilePhoto) : <Sign icon={IconCalendar} />;
  if (order) return order.photo ? person(order.photo) : ourselves;
  if (notificationAT) return <Sign icon={IconShop} />;
  if (companion) {
    const isAbout = type === "COMPANION_REQUEST" || type === "COMPANION_START";
    return isAbout ? person(companion.user?.profilePhoto) : <Sign icon={IconFriends} />;
  }
  const icons = iconsFor(notification);
  const icon = icons[numberOf(id) % icons.length];
  if (icon) return <Sign icon={icon} />;
  return actor ? person(actor.profilePhoto) : ourselves;
}
