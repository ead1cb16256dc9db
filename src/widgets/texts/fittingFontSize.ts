interface Box {
  readonly width: number;
  readonly height: number;
  readonly mostLines: number;
  /** As a multiple of the font size. */
  readonly lineHeight: number;
  readonly largest: number;
  readonly smallest: number;
}

/** Letters are measured once, at this size: their widths grow with it. */
const MEASURED_AT = 100;

let canvas: CanvasRenderingContext2D | null | undefined;

function widthOf(text: string): number {
  if (!canvas) {
    canvas = document.createElement("canvas").getContext("2d")!;
    const family = getComputedStyle(document.documentElement).getPropertyValue("--font-sans");
    canvas.font = `${MEASURED_AT}px ${family}`;
  }
  return canvas.measureText(text).width;
}

/** How many lines words of these widths take. A word that is longer than a line takes too many. */
function linesOf(words: readonly number[], blank: number, lineWidth: number): number {
  let lines = 1;
  let used = -blank;
  for (const word of words) {
    if (word > lineWidth) return Infinity;
    if (used + blank + word > lineWidth) {
      lines++;
      used = word;
    } else used += blank + word;
  }
  return lines;
}

/** The largest whole size at which a text fits into a box, else the smallest one. It never asks for a layout. */
export function fittingFontSize(text: string, box: Box): number {
  const { width, height, mostLines, lineHeight, largest, smallest } = box;
  const paragraphs = text.split("\n").map((line) => line.split(" ").map(widthOf));
  const blank = widthOf(" ");
  for (let size = largest; size > smallest; size--) {
    const lineWidth = (width * MEASURED_AT) / size;
    const lines = paragraphs.reduce((sum, words) => sum + linesOf(words, blank, lineWidth), 0);
    if (lines <= mostLines && lines * size * lineHeight <= height) return size;
  }
  return smallest;
}
