import { useState, type ReactNode } from "react";
import { CustomLikeButton } from "../../src/features/feed/cards/CustomLikeButton.tsx";
import { MediumClap } from "../../src/features/userPage/header/MediumClap.tsx";

export default function LikeButtons(): ReactNode {
  const [liked, setLiked] = useState(false);
  const [told, setTold] = useState<readonly number[]>([]);
  return (
    <div className="flex flex-col items-center gap-30 p-40">
      <CustomLikeButton liked={liked} onTap={setLiked} size={21} />
      <MediumClap name="Vỗ tay" onClap={(count) => setTold((before) => [...before, count])} />
      <output>{told.join(" ")}</output>
    </div>
  );
}
