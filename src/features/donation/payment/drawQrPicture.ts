/** In the picture's own units, each of which is so many pixels. */
const CODE = 326;
const SPACE = 16;
const SIDE = CODE + 4 * SPACE;
const PIXELS = 3;

/** A QR code on a card. No photo is in it: one of another code would lead the money elsewhere. */
export function drawQrPicture(code: HTMLCanvasElement): Promise<Blob> {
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
  return new Promise((resolve, reject) => {
    canvas.toBlob(
      (picture) => (picture ? resolve(picture) : reject(new Error("The code can't be drawn"))),
      "image/png",
    );
  });
}
