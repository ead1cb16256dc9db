import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { deleteOwnPhoto, isDefaultPhoto, restoreDefaultPhoto, type OwnPhoto } from "../profile/ownPhotos.tsx";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { PhotoViewer } from "./PhotoViewer.tsx";

interface Props {
  readonly url: string;
  /** The picture is the signed-in user's own one of this kind, which can be changed here. */
  readonly own?: OwnPhoto | undefined;
}

/** One picture over the whole screen. */
export default function ImageDetailViewScreen({ url, own }: Props): ReactNode {
  const route = useRoute();
  const profile = useUserLogged();
  const canChange = own && profile && !isDefaultPhoto(own, profile);

  const leaveAfter = async (change: Promise<boolean>) => {
    if (await change) route.close();
  };
  const restore = { label: t("base.default-image"), run: () => void leaveAfter(restoreDefaultPhoto(own!, url)) };
  const remove = {
    label: t("base.delete-photo2"),
    run: () => void leaveAfter(deleteOwnPhoto(own!, url)),
    isDestructive: true,
  };

  return (
    <PhotoViewer
      photos={[{ id: url, urls: { large: { url } } }]}
      firstActions={canChange ? [restore] : []}
      actions={canChange ? [remove] : []}
    />
  );
}
