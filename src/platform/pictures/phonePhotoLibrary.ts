import { registerPlugin } from "@capacitor/core";
import { PhotoLibrary } from "@capgo/capacitor-photo-library";
import { askPermission, type PermissionStatus } from "../permission.ts";
import { platform } from "../platform.ts";
import { newestFirst } from "./newestFirst.ts";
import type { Medium } from "./photoLibrary.ts";

/** Ours: the library's own ones are stretched on Android, and stay as they are when a photo is edited. */
const PhotoThumbnails = registerPlugin<{ get(photo: { id: string; size: number }): Promise<{ url: string }> }>(
  "PhotoThumbnails",
);

/** Android's library says that it is closed also before anybody was asked. What every plugin there has knows more. */
async function wasDenied(): Promise<boolean> {
  if (platform !== "android") return false;
  const plugin = PhotoLibrary as unknown as { checkPermissions(): Promise<Record<string, string>> };
  return Object.values(await plugin.checkPermissions()).includes("denied");
}

export async function requestPermission(): Promise<PermissionStatus> {
  const ask = async () => {
    const { state } = await PhotoLibrary.requestAuthorization();
    if (state === "authorized") return "granted";
    return state === "limited" ? "limited" : "denied";
  };
  return askPermission(ask, await wasDenied());
}

const inTurn = newestFirst(4);

export function thumbnailUrl({ id }: Medium, size: number, signal?: AbortSignal): Promise<string> {
  return inTurn(async () => (await PhotoThumbnails.get({ id, size })).url, signal);
}

/** Only what is there can be drawn. */
export const isThere = (medium: Medium): Promise<boolean> =>
  thumbnailUrl(medium, 128).then(
    () => true,
    () => false,
  );
