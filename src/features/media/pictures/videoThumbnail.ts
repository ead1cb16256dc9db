import { withinTime } from "../../../core/withinTime.ts";

const HIGHEST = 1080;
const LONGEST_WAIT = 10_000;

const once = (video: HTMLVideoElement, event: "loadeddata" | "seeked") =>
  new Promise((resolve, reject) => {
    video.addEventListener(event, resolve, { once: true });
    video.addEventListener("error", () => reject(new Error(`The video can't be read: ${video.error?.message}`)), {
      once: true,
    });
  });

async function firstFrame(video: HTMLVideoElement): Promise<HTMLCanvasElement> {
  await once(video, "loadeddata");
  // Until one has sought in it, an iPhone draws nothing.
  const sought = once(video, "seeked");
  video.currentTime = 0;
  await sought;
  const { videoWidth: width, videoHeight: height } = video;
  const scale = Math.min(1, HIGHEST / height);
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) });
  canvas.getContext("2d")!.drawImage(video, 0, 0, canvas.width, canvas.height);
  return canvas;
}

/** The picture that a video begins with. Fails when the device can't play it. */
export async function videoThumbnail(file: File): Promise<File> {
  const url = URL.createObjectURL(file);
  const video = document.createElement("video");
  Object.assign(video, { muted: true, playsInline: true, preload: "auto", src: url });
  try {
    const canvas = await withinTime(firstFrame(video), LONGEST_WAIT);
    const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/jpeg", 0.9));
    if (!picture) throw new Error("The video has no picture");
    return new File([picture], `${file.name.replace(/\.[^.]*$/, "")}.jpg`, { type: "image/jpeg" });
  } finally {
    video.removeAttribute("src");
    video.load(); // lets go of the file
    URL.revokeObjectURL(url);
  }
}
