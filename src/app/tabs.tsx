import type { ComponentType, ReactNode } from "react";
import IconBell from "~icons/tabler/bell";
import IconBellFilled from "~icons/tabler/bell-filled";
import IconHome from "~icons/tabler/home";
import IconHomeFilled from "~icons/tabler/home-filled";
import IconMapPin from "~icons/tabler/map-pin";
import IconMapPinFilled from "~icons/tabler/map-pin-filled";
import { accountType, accountTypeText } from "../core/enumerations.ts";
import type { Tab } from "../core/navigation/mainMenu.ts";
import type { UserProfile } from "../core/records/users.ts";
import { t } from "../core/texts.ts";
import { CircleUserAvatar } from "../widgets/pictures/CircleUserAvatar.tsx";
import { CreateIcon } from "./CreateIcon.tsx";
import type { FloatingNavBarItem } from "./FloatingNavBar.tsx";

type Icon = ComponentType<{ className: string }>;

function twoStates(Outline: Icon, Filled: Icon): (selected: boolean) => ReactNode {
  return (selected) => (selected ? <Filled className="size-6 text-primary" /> : <Outline className="size-6" />);
}

/** The tabs that somebody has: all but home need a profile, and only verified people create. */
export function tabsOf(profile: UserProfile | undefined): FloatingNavBarItem<Tab>[] {
  const home = { name: "home", title: t("base.home"), icon: twoStates(IconHome, IconHomeFilled) } as const;
  if (!profile) return [home];

  const create = { name: "create", title: t("base.create"), isTitleHidden: true, icon: () => <CreateIcon /> } as const;
  return [
    home,
    { name: "map", title: t("base.map"), icon: twoStates(IconMapPin, IconMapPinFilled) },
    ...(profile.verified ? [create] : []),
    { name: "notifications", title: t("base.notification"), icon: twoStates(IconBell, IconBellFilled) },
    {
      name: "menu",
      title: t(accountTypeText[accountType(profile)]),
      icon: () => <CircleUserAvatar photo={profile.profilePhoto} size={24} ringWidth={2} ringColor="#ec5514" />,
    },
  ];
}
