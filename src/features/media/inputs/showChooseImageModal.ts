import type { UserProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { showActionSheet } from "../../../widgets/sheets/ActionSheet.tsx";
import { isDefaultPhoto, restoreDefaultPhoto, urlOf, type OwnPhoto } from "../../profile/ownPhotos.tsx";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { showCropImageBottomSheet } from "../chooser/sheets.tsx";
import { shoot } from "../chooser/shoot.ts";
import type { Size } from "../pictures/drawPicture.ts";
import { openCropImage } from "../routes.ts";

const SIZES: Record<OwnPhoto, Size> = {
  avatar: { width: 512, height: 512 },
  banner: { width: 1020, height: 714 },
};

async function takePhoto(size: Size): Promise<File | undefined> {
  const file = await shoot("image");
  return file && openCropImage<File>({ file, size });
}

/**
 * Lets the user take or choose a new picture of themselves, cut to the size that the server keeps. It also offers the
 * default picture, which it restores by itself; then it gives nothing.
 */
export function showChooseImageModal(photo: OwnPhoto): Promise<File | undefined> {
  const profile = userLogged();
  const size = SIZES[photo];
  const restore = (seen: UserProfile) => ({
    label: t("base.default-image"),
    run: () => void restoreDefaultPhoto(photo, urlOf(photo, seen)),
  });
  return new Promise((resolve) => {
    const sheet = showActionSheet({
      actions: [
        ...(profile && !isDefaultPhoto(photo, profile) ? [restore(profile)] : []),
        { label: t("base.take-photo"), run: () => resolve(takePhoto(size)) },
        {
          label: t("base.choose-from-galerry"),
          run: () => resolve(showCropImageBottomSheet({ size }).then((choice) => choice?.file)),
        },
      ],
      closeText: t("base.close"),
    });
    // Whatever was chosen has begun by then.
    void sheet.result.then(() => resolve(undefined));
  });
}
