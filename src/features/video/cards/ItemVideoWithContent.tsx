import type { ReactNode } from "react";
import { PostText } from "../../feed/cards/PostText.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { VideoStill } from "./VideoStill.tsx";

interface Props {
  readonly data: PostInfo;
  /** The campaign whose list of posts shows the video. */
  readonly donateTargetId?: string | undefined;
}

/** Somebody's video, as a still that opens the player, and what they wrote about it. */
export function ItemVideoWithContent({ data, donateTargetId }: Props): ReactNode {
  return (
    <>
      <PostText text={data.content} />
      <VideoStill
        data={data}
        donateTargetId={donateTargetId}
        width={390}
        height={272}
        className="h-[calc(262/812*100lvh)] w-full"
      />
    </>
  );
}
