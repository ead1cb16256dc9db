import { t } from "../../core/texts.ts";

const button = (label: string, className: string) => {
  const element = document.createElement("button");
  element.ariaLabel = label;
  element.className = className;
  return element;
};

const SHUTTER = "size-16 rounded-full border-4 border-white bg-clip-content p-1";

async function photograph(view: HTMLVideoElement): Promise<File> {
  const canvas = new OffscreenCanvas(view.videoWidth, view.videoHeight);
  canvas.getContext("2d")!.drawImage(view, 0, 0);
  const type = "image/jpeg";
  return new File([await canvas.convertToBlob({ type, quality: 0.9 })], "photo.jpg", { type });
}

/** Records from now on, which takes its time to begin. What it gives ends the recording. */
async function record(stream: MediaStream): Promise<() => Promise<File>> {
  const recorder = new MediaRecorder(stream);
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  await new Promise((resolve) => {
    recorder.onstart = resolve;
    recorder.start();
  });
  return async () => {
    await new Promise((resolve) => {
      recorder.onstop = resolve;
      recorder.stop();
    });
    const type = recorder.mimeType.split(";")[0]!;
    return new File(parts, `video.${type.split("/")[1]}`, { type });
  };
}

/**
 * Shows what the computer's camera sees until the user has taken a photo, or has recorded a video between two taps.
 * Nothing when he leaves before.
 */
export async function shootLive(kind: "photo" | "video"): Promise<File | undefined> {
  const isVideo = kind === "video";
  const stream = await navigator.mediaDevices.getUserMedia({
    // Recording more than this is too much for many a computer.
    video: { facingMode: "environment", height: { ideal: isVideo ? 720 : 1080 } },
    audio: isVideo,
  });
  const dialog = document.createElement("dialog");
  dialog.className = "m-auto flex h-full max-h-none w-full max-w-120 flex-col items-center bg-black text-white";
  const view = Object.assign(document.createElement("video"), { srcObject: stream, muted: true, playsInline: true });
  view.className = "min-h-0 w-full grow object-contain";
  const shutter = button(t(isVideo ? "base.record-video" : "base.take-photo"), `${SHUTTER} my-6 bg-white`);
  const close = button(t("base.close"), "absolute top-2 right-2 size-10 text-24");
  close.textContent = "×";
  dialog.append(view, shutter, close);
  document.body.append(dialog);
  // The keys are for the camera, not for the page beneath.
  dialog.onkeydown = (event) => event.stopPropagation();

  try {
    return await new Promise<File | undefined>((resolve, reject) => {
      dialog.onclose = () => resolve(undefined);
      close.onclick = () => dialog.close();
      view.onplaying = () => {
        shutter.disabled = false;
      };
      shutter.disabled = true;
      shutter.onclick = () => {
        shutter.disabled = true;
        if (isVideo) record(stream).then(showRecording, reject);
        else photograph(view).then(resolve, reject);
      };
      const showRecording = (stop: () => Promise<File>) => {
        shutter.disabled = false;
        shutter.ariaPressed = "true";
        shutter.className = `${SHUTTER} my-6 bg-error`;
        shutter.onclick = () => void stop().then(resolve, reject);
      };
      dialog.showModal();
      view.play().catch(reject);
    });
  } finally {
    for (const track of stream.getTracks()) track.stop();
    dialog.remove();
  }
}
