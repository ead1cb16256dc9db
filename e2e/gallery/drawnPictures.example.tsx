import { useRef, useState, type ReactNode } from "react";
import { elementPhoto } from "../../src/platform/pictures/elementPhoto.ts";

/** The photo as phones get it: from another host than the app's pages. */
const photo = `${location.origin.replace("localhost", "127.0.0.1")}/server/pictures/lan/120x120.jpg`;

export default function DrawnPictures(): ReactNode {
  const card = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState<Blob>();
  const draw = async () => setDrawn(await elementPhoto(card.current!, "card.png"));
  return (
    <>
      <div ref={card} className="size-30 bg-white">
        <img src={photo} alt="Lan" width={120} height={120} />
      </div>
      <button type="button" className="min-h-10" onClick={() => void draw()}>
        Vẽ
      </button>
      {drawn && <img src={URL.createObjectURL(drawn)} alt="Ảnh đã vẽ" width={120} height={120} />}
    </>
  );
}
