import type { PermissionStatus } from "../permission.ts";
import { isPhone } from "../platform.ts";

/** How one kind of device does it. */
export interface Camera {
  requestPermission(): Promise<PermissionStatus>;
  takePhoto(): Promise<File | undefined>;
  recordVideo(): Promise<File | undefined>;
}

const camera = (): Promise<Camera> => (isPhone ? import("./phoneCamera.ts") : import("./browserCamera.ts"));

export const requestCameraPermission = async (): Promise<PermissionStatus> => (await camera()).requestPermission();

/** Nothing when the user leaves the camera without a photo. */
export const takePhoto = async (): Promise<File | undefined> => (await camera()).takePhoto();

/** Nothing when the user leaves the camera without a video. */
export const recordVideo = async (): Promise<File | undefined> => (await camera()).recordVideo();
