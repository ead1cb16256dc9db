import { useEffect, type ReactNode } from "react";
import type { UserFullProfile } from "../../core/records/users.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { OverlayGround } from "../../widgets/bars/OverlayAppBar.tsx";
import { getBottomPadding } from "../../widgets/buttons/BottomButtonShadow.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { useIsMe } from "../profile/UserProfileViewModel.ts";
import { AccompaniedBlock } from "./blocks/AccompaniedBlock.tsx";
import { CampaignsBlock } from "./blocks/CampaignsBlock.tsx";
import { MediaBlock } from "./blocks/MediaBlock.tsx";
import { PostsBlock } from "./blocks/PostsBlock.tsx";
import { ReportsBlock } from "./blocks/ReportsBlock.tsx";
import { StatementBlock } from "./blocks/StatementBlock.tsx";
import { UserPageViewModel } from "./blocks/UserPageViewModel.ts";
import { GivingBar } from "./GivingBar.tsx";
import { UserFullProfileWidget } from "./header/UserFullProfileWidget.tsx";

/** In the order of `UserPageViewModel.load`. */
const BLOCKS = [CampaignsBlock, AccompaniedBlock, ReportsBlock, StatementBlock, MediaBlock, PostsBlock];

interface Props {
  readonly profile: UserFullProfile;
  readonly atPosts: boolean;
  /** Loads the profile anew. */
  readonly onRefresh: () => Promise<void>;
}

/** Somebody's page once it is known who they are. */
export function UserPageContent({ profile, atPosts, onRefresh }: Props): ReactNode {
  const model = useOwnViewModel(() => new UserPageViewModel(profile));
  const shown = useViewState(model, (state) => state.shown);
  const isMyPage = useIsMe(profile.id);
  useEffect(() => {
    void model.load().then(() => {
      const first = model.posts.state.items?.[0];
      if (atPosts && first) model.posts.openAt(first.id);
    });
  }, [model, atPosts]);

  const refresh = async () => {
    await onRefresh();
    await model.load();
  };
  const canGive = !isMyPage && profile.enableDonate;
  return (
    <>
      {canGive && <GivingBar model={model} profile={profile} />}
      <RefreshArea
        onRefresh={refresh}
        className={`isolate grow [--ring-inset:env(safe-area-inset-top)] ${canGive ? "[--bar-height:calc(72px+env(safe-area-inset-bottom))]" : ""}`}
      >
        <OverlayGround />
        <UserFullProfileWidget profile={profile} isMyPage={isMyPage} />
        {BLOCKS.slice(0, shown).map((Block, index) => (
          <Block key={index} model={model} profile={profile} isMyPage={isMyPage} />
        ))}
        {shown < BLOCKS.length && <LoadingIndicator />}
        <div className="shrink-0 pb-safe" style={{ height: canGive ? `calc(16px + ${getBottomPadding()})` : 24 }} />
      </RefreshArea>
    </>
  );
}
