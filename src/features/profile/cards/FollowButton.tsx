import type { ComponentProps, ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { checkRequireLogin } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { showActionSheet } from "../../../widgets/sheets/ActionSheet.tsx";
import { toggleFollowUser, useFollowed } from "../follows.ts";

interface Props extends Pick<ComponentProps<typeof PrimaryButton>, "padding" | "fontSize"> {
  readonly user: Parameters<typeof toggleFollowUser>[0];
  /** Says so when the user has followed or unfollowed them. */
  readonly showMessage?: boolean;
  /** Whether nobody can be followed any more, which the user is then told. */
  readonly checkGone?: () => boolean;
}

function askToUnfollow(unfollow: () => void): void {
  showActionSheet({
    title: t("base.sure-to-unfollow"),
    actions: [{ label: t("base.unfollow"), run: unfollow, isDestructive: true }],
  });
}

/** Follows somebody, or asks and then no longer follows them. */
export function FollowButton({ user, showMessage = false, checkGone, ...look }: Props): ReactNode {
  const followed = useFollowed(user);
  const follow = (wanted: boolean) => void toggleFollowUser(user, wanted, { showMessage });
  return (
    <PrimaryButton
      {...look}
      text={followed ? t("user-page.un-follow") : t("user-page.follow")}
      color={followed ? "bg-divider" : "bg-primary"}
      textColor={followed ? "text-ink" : "text-white"}
      onPressed={() => {
        if (checkRequireLogin() || checkGone?.()) return;
        if (!followed) follow(true);
        else askToUnfollow(() => follow(false));
      }}
    />
  );
}
