import type { ReactNode } from "react";
import { PostText } from "../../feed/cards/PostText.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { VideoStill } from "./VideoStill.tsx";

/** Somebody's video, as a still that opens the player, and what they wrote about it. */
export function ItemVideoWithContent({ data }: { data: PostInfo }): ReactNode {
  return (
    <>
      <PostText text={data.content} />
      <VideoStill data={data} width={390} height={272} className="h-[calc(262/812*100lvh)] w-full" />
    </>
  );
}
