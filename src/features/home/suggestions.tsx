import type { ReactNode } from "react";
import createPicture from "../../assets/images/ic_suggest_create_post.svg";
import sharePicture from "../../assets/images/info_share.svg";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { shareUrl } from "../../widgets/sharing.ts";
import { showCreatePostBottomSheet } from "../composer/showCreatePostBottomSheet.tsx";
import { usePostsUnderWay } from "../composer/video/PostVideoPostViewModel.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { userLogged, userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { SuggestionCard } from "./SuggestionCard.tsx";

/** Invites to publish a first post. */
function SuggestCreatePost(): ReactNode {
  const home = useViewModel(homeFeedViewModelProvider);
  return (
    <SuggestionCard
      picture={createPicture}
      title={t("base.do-you-have-any-new")}
      text={t("base.let-update-your-newest-post")}
      action={t("post.create-post")}
      onAction={() => void showCreatePostBottomSheet()}
      onClose={() => home.clickCloseSuggestCreatePost()}
    />
  );
}

/** Invites to pass on one's own page. */
function ShareInformationButtonWidget(): ReactNode {
  const model = useViewModel(userProfileViewModelProvider);
  const shareProfile = async () => {
    const url = userLogged()?.permalink;
    if (url) await shareUrl({ url });
    model.toggleShowButtonShare();
  };
  return (
    <SuggestionCard
      picture={sharePicture}
      title={t("home.do-you-know")}
      text={t("home.do-you-know-answer")}
      action={t("home.share-profile")}
      onAction={() => void shareProfile()}
      onClose={() => model.toggleShowButtonShare({ isUpdate: false })}
    />
  );
}

/** At most one suggestion at a time. Who is publishing something right now needn't be asked to. */
export function Suggestion(): ReactNode {
  const isPublishing = usePostsUnderWay().length > 0;
  const suggestsPost = useViewState(useViewModel(homeFeedViewModelProvider), (state) => state.isCheckSuggestCreatePost);
  const hasShared = useViewState(useViewModel(userProfileViewModelProvider), (state) => state.showButtonShare);
  if (suggestsPost && !isPublishing) return <SuggestCreatePost />;
  return hasShared ? null : <ShareInformationButtonWidget />;
}
