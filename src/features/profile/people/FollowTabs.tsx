import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { useUserLogged } from "../UserProfileViewModel.ts";

interface Props {
  /** 0 is whom the user follows, 1 who follows them. */
  readonly initial: number;
  readonly onTap?: (tab: number) => void;
  readonly following: ReactNode;
  readonly follower: ReactNode;
}

/** Only verified accounts see who follows them. */
export function FollowTabs({ initial, onTap, following, follower }: Props): ReactNode {
  if (!useUserLogged()?.verified) return following;
  return (
    <TabPages
      titles={[t("follow-list.following"), t("follow-list.follower")]}
      initial={initial}
      {...(onTap && { onTap })}
    >
      {following}
      {follower}
    </TabPages>
  );
}
