import { Camera, CameraErrorCode, type MediaResult } from "@capacitor/camera";
import { askPermission, type PermissionStatus } from "../permission.ts";
import { readPhoneFile } from "../transfer/phoneFile.ts";

export async function requestPermission(): Promise<PermissionStatus> {
  const before = await Camera.checkPermissions();
  const ask = async () => {
    const { camera } = await Camera.requestPermissions({ permissions: ["camera"] });
    return camera === "granted" ? "granted" : "denied";
  };
  return askPermission(ask, before.camera === "denied");
}

/** Leaving the camera is no failure. */
async function fileOf(shooting: Promise<MediaResult>): Promise<File | undefined> {
  const left: unknown[] = [CameraErrorCode.TakePhotoCancelled, CameraErrorCode.RecordVideoCancelled];
  try {
    const { webPath } = await shooting;
    return webPath ? await readPhoneFile(webPath) : undefined;
  } catch (failure) {
    if (left.includes((failure as { code?: unknown }).code)) return undefined;
    throw failure;
  }
}

export const takePhoto = (): Promise<File | undefined> => fileOf(Camera.takePhoto({}));

export const recordVideo = (): Promise<File | undefined> => fileOf(Camera.recordVideo({ isPersistent: false }));
