import { NetworkException } from "../../../core/server/failures.ts";
import { pictureFormat } from "./pictureFormat.ts";

/** A part of a picture that lies upright, as fractions of its width and height. */
export interface CropArea {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** How to draw a picture anew. It always comes out upright and without what its file tells of time and place. */
export interface Drawing {
  readonly type: "image/jpeg" | "image/png";
  readonly quality: number;
  /** Exactly so large, whatever ratio the part has. */
  readonly size?: Size;
  /** Without a size: smaller, as long as neither side gets smaller than here. */
  readonly least?: Size;
  /** What is cut out: the largest part in the middle that has the size's ratio, where it isn't given. */
  readonly part?: CropArea | "middle";
}

/** Phones draw nothing that has more dots. */
const MOST_DOTS = 2 ** 24;

const WHOLE: CropArea = { x: 0, y: 0, width: 1, height: 1 };

/** The browser reads HEIC itself where the phone does. Elsewhere a library does, which is large. */
async function read(file: Blob): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(file);
  } catch (failure) {
    if ((await pictureFormat(file)) !== "heic") throw failure;
    const { readHeic } = await import("./readHeic.ts").catch((reason: unknown) => {
      throw new NetworkException(`What reads HEIC didn't arrive: ${String(reason)}`, false);
    });
    return readHeic(file);
  }
}

function middle({ width, height }: Size, size: Size): CropArea {
  const ratio = size.width / size.height / (width / height);
  const part = { width: Math.min(1, ratio), height: Math.min(1, 1 / ratio) };
  return { ...part, x: (1 - part.width) / 2, y: (1 - part.height) / 2 };
}

function shrunk({ width, height }: Size, least: Size): Size {
  const wanted = Math.min(width / least.width, height / least.height);
  const needed = Math.sqrt((width * height) / MOST_DOTS);
  const times = Math.max(1, wanted, needed);
  const across = Math.round(width / times);
  // Both rounded up would be too many again, as of an iPhone's 48 million.
  return { width: across, height: Math.min(Math.round(height / times), Math.floor(MOST_DOTS / across)) };
}

function createCanvas({ width, height }: Size): OffscreenCanvas | HTMLCanvasElement {
  if (typeof OffscreenCanvas !== "undefined") return new OffscreenCanvas(width, height);
  return Object.assign(document.createElement("canvas"), { width, height }); // iPhones before iOS 16.4
}

function encode(canvas: OffscreenCanvas | HTMLCanvasElement, type: string, quality: number): Promise<Blob> {
  if ("convertToBlob" in canvas) return canvas.convertToBlob({ type, quality });
  return new Promise((resolve, reject) =>
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error("The picture can't be written"))), type, quality),
  );
}

export async function drawPicture(file: Blob, drawing: Drawing): Promise<Blob> {
  const { type, quality, least = { width: Infinity, height: Infinity }, part = WHOLE } = drawing;
  const picture = await read(file);
  const size = drawing.size ?? shrunk(picture, least);
  const { x, y, width, height } = part === "middle" ? middle(picture, size) : part;
  const canvas = createCanvas(size);
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  if (type === "image/jpeg") {
    context.fillStyle = "#fff"; // beneath what a picture leaves clear
    context.fillRect(0, 0, size.width, size.height);
  }
  context.imageSmoothingQuality = "high";
  const from = [x * picture.width, y * picture.height, width * picture.width, height * picture.height] as const;
  context.drawImage(picture, ...from, 0, 0, size.width, size.height);
  picture.close();
  return encode(canvas, type, quality);
}
