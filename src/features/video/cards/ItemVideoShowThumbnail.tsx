import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { posts } from "../../feed/posts.ts";
import type { PostInfo } from "../../feed/records.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { VideoStill } from "./VideoStill.tsx";

interface Props {
  readonly data: PostInfo;
  readonly width: number;
  readonly height: number;
}

/** Somebody's video as a tall still that opens the player, with who shows it and what they wrote. */
export function ItemVideoShowThumbnail({ data, width, height }: Props): ReactNode {
  const video = useRecord(posts, data) ?? data;
  const { content } = video;
  const owner = useAsNow(video.owner);
  return (
    <div className="relative shrink-0 overflow-hidden rounded-2xl bg-ink" style={{ width, height }}>
      <VideoStill data={video} width={width} height={height} className="size-full" buttonSize={32} iconSize={24} />
      <button
        type="button"
        onClick={() => void openUserPage({ userId: owner.id })}
        className="absolute inset-x-0 bottom-0 flex items-center gap-1.25 bg-shade p-2 pt-6 text-left text-12 text-white"
      >
        <CircleUserAvatar photo={owner.profilePhoto} size={40} ringWidth={1.5} gap={2} />
        <span className="min-w-0">
          <Name className="font-bold">{owner.fullname}</Name>
          {content && <span className="block truncate">{content}</span>}
        </span>
      </button>
    </div>
  );
}
