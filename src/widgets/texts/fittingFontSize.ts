import { unbrokenParts } from "../../core/formats/letters.ts";

interface Box {
  readonly width: number;
  readonly height: number;
  readonly mostLines: number;
  /** As a multiple of the font size. */
  readonly lineHeight: number;
  readonly largest: number;
  readonly smallest: number;
  readonly fontWeight?: 400 | 600;
}

/** Letters are measured once, at this size: their widths grow with it. */
const MEASURED_AT = 100;

const canvases = new Map<number, CanvasRenderingContext2D>();

function canvasFor(fontWeight: number): CanvasRenderingContext2D {
  const known = canvases.get(fontWeight);
  if (known) return known;
  const canvas = document.createElement("canvas").getContext("2d")!;
  const family = getComputedStyle(document.documentElement).getPropertyValue("--font-sans");
  canvas.font = `${fontWeight} ${MEASURED_AT}px ${family}`;
  canvases.set(fontWeight, canvas);
  return canvas;
}

/** What stays together in a line, and how much room it keeps from what stands before it there. */
interface Part {
  readonly gap: number;
  readonly width: number;
}

function partsOf(paragraph: string, canvas: CanvasRenderingContext2D): Part[] {
  const widthOf = (text: string) => canvas.measureText(text).width;
  const blank = widthOf(" ");
  return paragraph
    .split(" ")
    .flatMap((word) =>
      unbrokenParts(word).map((part, index) => ({ gap: index === 0 ? blank : 0, width: widthOf(part) })),
    );
}

/** The first measurement takes a slow phone longer than there is between two pictures of a list that moves. */
export function prepareToMeasure(): void {
  partsOf("Một ❤️", canvasFor(400));
}

/** How many lines these take. A part that is longer than a line takes too many. */
function linesOf(parts: readonly Part[], lineWidth: number): number {
  let lines = 0;
  let used = Infinity;
  for (const { gap, width } of parts) {
    if (width > lineWidth) return Infinity;
    if (used + gap + width > lineWidth) {
      lines++;
      used = width;
    } else used += gap + width;
  }
  return lines;
}

/** The largest whole size at which a text fits into a box, else the smallest one. It never asks for a layout. */
export function fittingFontSize(text: string, box: Box): number {
  const { width, height, mostLines, lineHeight, largest, smallest, fontWeight = 400 } = box;
  const canvas = canvasFor(fontWeight);
  const paragraphs = text.split("\n").map((paragraph) => partsOf(paragraph, canvas));
  for (let size = largest; size > smallest; size--) {
    const lineWidth = (width * MEASURED_AT) / size;
    const lines = paragraphs.reduce((sum, parts) => sum + linesOf(parts, lineWidth), 0);
    if (lines <= mostLines && lines * size * lineHeight <= height) return size;
  }
  return smallest;
}
