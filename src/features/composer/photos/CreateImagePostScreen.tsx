import { useCallback, useEffect, type ReactNode } from "react";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { MediumFile } from "../../media/chooser/MediumFile.ts";
import { ImagePoster } from "../../media/inputs/ImagePoster.tsx";
import { confirmClose } from "../confirmClose.ts";
import { EditorBar } from "../EditorBar.tsx";
import { openCreateImagePost, openCreateImagePostStepText } from "../routes.ts";
import { NewPhotoPost } from "./NewPhotoPost.ts";

/** The first step of a post of photos: which they are, and what shows of each. */
export default function CreateImagePostScreen({ begun }: { readonly begun?: NewPhotoPost }): ReactNode {
  const route = useRoute();
  const post = useOwnViewModel(() => new NewPhotoPost(begun));
  const hasPhoto = useViewState(post.poster, ({ viewing }) => viewing !== undefined);
  useMayLeave(confirmClose);
  useGoesOnAfterLogin(() => (post.state.photos.length > 0 ? () => openCreateImagePost({ begun: post }) : undefined));
  const write = useCallback(async () => {
    if (await openCreateImagePostStepText<boolean>({ post })) route.close();
  }, [post, route]);
  useEffect(() => {
    if (begun) void write();
  }, [begun, write]);

  const goOn = (photos: readonly MediumFile[] | undefined) => {
    if (!photos || navigator.topPage !== route) return; // or they have gone on to something else
    post.takePhotos(photos);
    void write();
  };
  return (
    <>
      <EditorBar
        action={t("base.next")}
        onAction={hasPhoto ? () => void post.poster.getImage().then(goOn) : undefined}
        backButton={<CloseButton />}
      />
      <ImagePoster model={post.poster} onPhotoTaken={(photo) => goOn([photo])} />
    </>
  );
}
