import { useRef, useState, type ReactNode } from "react";
import { drawQrPicture } from "../../src/features/donation/payment/drawQrPicture.ts";
import { elementPhoto } from "../../src/platform/pictures/elementPhoto.ts";

/** The photo as phones get it: from another host than the app's pages. */
const photo = `${location.origin.replace("localhost", "127.0.0.1")}/server/pictures/lan/120x120.jpg`;

export default function DrawnPictures(): ReactNode {
  const card = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState<readonly Blob[]>([]);
  const draw = async () =>
    setDrawn([
      await elementPhoto(card.current!, "card.png"),
      await drawQrPicture(document.createElement("canvas"), photo),
    ]);
  return (
    <>
      <div ref={card} className="size-30 bg-white">
        <img src={photo} alt="Lan" width={120} height={120} />
      </div>
      <button type="button" className="min-h-10" onClick={() => void draw()}>
        Vẽ
      </button>
      {drawn.map((picture, index) => (
        <img key={index} src={URL.createObjectURL(picture)} alt={`Ảnh ${index + 1}`} width={120} height={120} />
      ))}
    </>
  );
}
