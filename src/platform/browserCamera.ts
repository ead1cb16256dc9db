import type { PermissionStatus } from "./permission.ts";
import { pickFiles } from "./pickFiles.ts";
import { samplePermissions } from "./sampleLibrary.ts";

export const requestPermission = async (): Promise<PermissionStatus> => (await samplePermissions()).camera;

export const takePhoto = async (): Promise<File | undefined> =>
  (await pickFiles({ accept: "image/*", capture: true }))[0];

export const recordVideo = async (): Promise<File | undefined> =>
  (await pickFiles({ accept: "video/*", capture: true }))[0];
