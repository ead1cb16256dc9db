import { askPermission, type PermissionStatus } from "../permission.ts";
import { pickFiles } from "./pickFiles.ts";
import { samplePermissions } from "./sampleLibrary.ts";

/** A phone's browser opens the phone's own camera. On a computer the page has to show what the camera sees. */
async function hasLiveCamera(): Promise<boolean> {
  if (matchMedia("(pointer: coarse)").matches || !("mediaDevices" in navigator)) return false;
  const devices = await navigator.mediaDevices.enumerateDevices();
  return devices.some(({ kind }) => kind === "videoinput");
}

async function askForLiveCamera(): Promise<"granted" | "denied"> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of stream.getTracks()) track.stop();
    return "granted";
  } catch (failure) {
    if (failure instanceof DOMException && failure.name === "NotAllowedError") return "denied";
    throw failure;
  }
}

export async function requestPermission(): Promise<PermissionStatus> {
  const { camera } = await samplePermissions();
  return camera === "granted" && (await hasLiveCamera()) ? askPermission(askForLiveCamera) : camera;
}

async function shoot(kind: "photo" | "video"): Promise<File | undefined> {
  if (await hasLiveCamera()) return (await import("./liveCamera.ts")).shootLive(kind);
  const [file] = await pickFiles({ accept: kind === "photo" ? "image/*" : "video/*", capture: true });
  return file;
}

export const takePhoto = (): Promise<File | undefined> => shoot("photo");

export const recordVideo = (): Promise<File | undefined> => shoot("video");
