import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconLike from "~icons/tabler/heart";
import IconMessage from "~icons/tabler/message-circle";
import IconShare from "~icons/tabler/share-3";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { throttle } from "../../../core/timing/pace.ts";
import { RequireLogin } from "../../../widgets/dialogs/RequireLogin.tsx";
import { shareUrl } from "../../../widgets/sharing.ts";
import { openDetailMessage } from "../../message/routes.ts";
import { FollowButton } from "../../profile/cards/FollowButton.tsx";
import { checkUserDeletedAndAction, isDeleted, likeUser } from "../../profile/fullProfile.ts";
import { HeaderButton } from "./HeaderButton.tsx";
import { MediumClap } from "./MediumClap.tsx";
import { showUserMenu } from "./showUserMenu.tsx";

/** What one does with somebody else's page. */
export function VisitorActions({ profile }: { profile: UserFullProfile }): ReactNode {
  const { id, fullname, permalink } = profile;
  const checkGone = () => checkUserDeletedAndAction(profile);
  const share = () => {
    if (!checkGone() && permalink) void shareUrl({ url: permalink });
  };
  return (
    <>
      <FollowButton user={profile} checkGone={checkGone} />
      <RequireLogin>
        {isDeleted(profile) ? (
          <HeaderButton icon={IconLike} label={t("user-page.like")} onTap={checkGone} />
        ) : (
          <span className="size-10 shrink-0 rounded-lg bg-fill">
            <MediumClap name={t("user-page.like")} onClap={() => void likeUser(id)} />
          </span>
        )}
        <HeaderButton
          icon={IconMessage}
          label={t("message.send-message-to", fullname)}
          onTap={() => checkGone() || void openDetailMessage({ userId: id })}
        />
      </RequireLogin>
      <HeaderButton icon={IconShare} label={t("base.share")} onTap={() => throttle(share, 500)} />
      <RequireLogin>
        <HeaderButton icon={IconMore} label={t("post.more")} onTap={() => checkGone() || void showUserMenu(profile)} />
      </RequireLogin>
    </>
  );
}
