import { FileTooLarge } from "../../../core/files.ts";
import { recordVideo, requestCameraPermission, takePhoto } from "../../../platform/pictures/camera.ts";
import type { MediumType } from "../../../platform/pictures/photoLibrary.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showGoSettingCameraPermission } from "../../../widgets/dialogs/prompts.tsx";

/** Lets the user take a photo or record a video. Nothing when he doesn't, or may not. */
export async function shoot(type: MediumType, onTooLarge?: () => void): Promise<File | undefined> {
  try {
    const permission = await requestCameraPermission();
    if (permission === "permanentlyDenied") void showGoSettingCameraPermission();
    if (permission !== "granted") return undefined;
    return await (type === "image" ? takePhoto() : recordVideo());
  } catch (failure) {
    if (onTooLarge && failure instanceof FileTooLarge) onTooLarge();
    else showFailure(failure);
    return undefined;
  }
}
