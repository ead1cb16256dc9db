import { withinTime } from "../../../core/timing/withinTime.ts";

const HIGHEST = 1080;
const LONGEST_WAIT = 10_000;

/** A video that is being looked into. */
interface VideoFrames {
  /** In milliseconds. */
  readonly length: number;
  /** The picture at a time, in milliseconds. Only one is asked for at once. */
  readonly frameAt: (time: number) => Promise<File>;
}

/** Fails when the device can't play the video. */
async function once(video: HTMLVideoElement, event: "loadedmetadata" | "loadeddata" | "seeked"): Promise<void> {
  const end = new AbortController();
  const { signal } = end;
  const happened = new Promise<void>((resolve, reject) => {
    const fail = () => reject(new Error(`The video can't be read: ${video.error?.message}`));
    if (video.error) fail();
    video.addEventListener(event, () => resolve(), { signal });
    video.addEventListener("error", fail, { signal });
  });
  await withinTime(happened, LONGEST_WAIT).finally(() => end.abort());
}

async function seek(video: HTMLVideoElement, seconds: number): Promise<void> {
  const hasPicture = video.readyState >= video.HAVE_CURRENT_DATA;
  const sought = Promise.all([once(video, "seeked"), hasPicture || once(video, "loadeddata")]);
  video.currentTime = seconds;
  await sought;
}

async function draw(video: HTMLVideoElement, name: string): Promise<File> {
  const { videoWidth: width, videoHeight: height } = video;
  const scale = Math.min(1, HIGHEST / height);
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) });
  canvas.getContext("2d")!.drawImage(video, 0, 0, canvas.width, canvas.height);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/jpeg", 0.9));
  if (!picture) throw new Error("The video has no picture");
  return new File([picture], `${name.replace(/\.[^.]*$/, "")}.jpg`, { type: "image/jpeg" });
}

/** Opens a video for as long as something looks into it. Fails when the device can't play it. */
export async function lookInto<Result>(file: File, look: (video: VideoFrames) => Promise<Result>): Promise<Result> {
  const url = URL.createObjectURL(file);
  const video = document.createElement("video");
  Object.assign(video, { muted: true, playsInline: true, preload: "metadata", src: url });
  try {
    // An iPhone has no picture before one has sought in it.
    await once(video, "loadedmetadata");
    // What a browser has recorded doesn't tell how long it is until one has been at its end.
    if (video.duration === Infinity) await seek(video, Number.MAX_SAFE_INTEGER);
    return await look({
      length: Math.round(video.duration * 1000),
      async frameAt(time) {
        await seek(video, time / 1000);
        return draw(video, file.name);
      },
    });
  } finally {
    video.removeAttribute("src");
    video.load(); // lets go of the file
    URL.revokeObjectURL(url);
  }
}

/** The picture that a video begins with. */
export const videoThumbnail = (file: File): Promise<File> => lookInto(file, ({ frameAt }) => frameAt(0));
