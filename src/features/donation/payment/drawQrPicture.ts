import { log } from "../../../core/log.ts";
import { withinTime } from "../../../core/timing/withinTime.ts";
import { readPhoto } from "../../../platform/pictures/photoFiles.ts";

/** In the picture's own units, each of which is so many pixels. */
const CODE = 326;
const SPACE = 16;
const SIDE = CODE + 4 * SPACE;
const PIXELS = 3;

/** A photo in the middle, of a size that leaves the code readable. */
const PHOTO = (CODE * 25) / 160;
const LONGEST_WAIT = 3000;

const load = (url: string): Promise<ImageBitmap> =>
  withinTime(
    readPhoto(url).then((photo) => createImageBitmap(photo)),
    LONGEST_WAIT,
  );

function circle(brush: CanvasRenderingContext2D, radius: number): void {
  brush.beginPath();
  brush.arc(SIDE / 2, SIDE / 2, radius, 0, 2 * Math.PI);
}

function drawPhoto(brush: CanvasRenderingContext2D, photo: ImageBitmap): void {
  circle(brush, PHOTO / 2 + 3);
  brush.fill();
  circle(brush, PHOTO / 2);
  brush.clip();
  const { width, height } = photo;
  const side = Math.min(width, height);
  const corner = (SIDE - PHOTO) / 2;
  brush.drawImage(photo, (width - side) / 2, (height - side) / 2, side, side, corner, corner, PHOTO, PHOTO);
}

/** A QR code on a card, with the receiver's photo in its middle if that arrives. */
export async function drawQrPicture(code: HTMLCanvasElement, photoUrl: string | null | undefined): Promise<Blob> {
  const photo = photoUrl
    ? await load(photoUrl).catch((failure: unknown) => log("No photo for the code", failure))
    : undefined;
  const canvas = document.createElement("canvas");
  canvas.width = canvas.height = SIDE * PIXELS;
  const brush = canvas.getContext("2d")!;
  brush.scale(PIXELS, PIXELS);
  brush.fillStyle = "white";
  brush.fillRect(0, 0, SIDE, SIDE);

  brush.save();
  brush.shadowColor = "rgb(0 0 0 / 15%)";
  brush.shadowBlur = 8 * PIXELS;
  brush.beginPath();
  brush.roundRect(SPACE, SPACE, SIDE - 2 * SPACE, SIDE - 2 * SPACE, SPACE);
  brush.fill();
  brush.restore();

  brush.drawImage(code, 2 * SPACE, 2 * SPACE, CODE, CODE);
  if (photo) drawPhoto(brush, photo);
  return new Promise((resolve, reject) => {
    canvas.toBlob(
      (picture) => (picture ? resolve(picture) : reject(new Error("The code can't be drawn"))),
      "image/png",
    );
  });
}
