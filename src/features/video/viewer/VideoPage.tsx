import { useEffect, useRef, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import { posts } from "../../feed/posts.ts";
import type { PostInfo } from "../../feed/records.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { VideoPlayerView } from "../player/VideoPlayerView.tsx";
import { ListRightAction } from "./ListRightAction.tsx";

/** Of a text that is longer than its place, a finger moves the lines. Elsewhere it turns the page. */
function leaveRoomToScroll(box: HTMLDivElement): () => void {
  const observer = new ResizeObserver(() => {
    box.style.touchAction = box.scrollHeight > box.clientHeight ? "pan-y" : "";
  });
  observer.observe(box.firstElementChild!);
  return () => observer.disconnect();
}

function LongText({ text }: { text: string }): ReactNode {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => leaveRoomToScroll(box.current!), []);
  return (
    <div ref={box} className="max-h-[50dvh] overflow-y-auto overscroll-contain">
      <ExpandableText
        text={text}
        collapsedMaxLines={2}
        style="text-body text-white"
        linkTextStyle="text-link-light underline"
        onTapLink={(address) => void handleTapLink(address)}
      />
    </div>
  );
}

/** Who shows the video, since when, and what they say about it. */
function Description({ post }: { post: PostInfo }): ReactNode {
  const { createdTime, content } = post;
  const owner = useAsNow(post.owner);
  return (
    <div className="flex min-w-0 grow flex-col items-start gap-2 px-4 text-white *:pointer-events-auto">
      <button
        type="button"
        onClick={() => void openUserPage({ userId: owner.id })}
        className="flex max-w-full items-center gap-1.25 text-left text-12"
      >
        <CircleUserAvatar photo={owner.profilePhoto} size={40} />
        <span className="min-w-0">
          <Name className="font-bold">{owner.fullname}</Name>
          <span className="line-clamp-2">
            <TimeAgo time={createdTime} />
          </span>
        </span>
      </button>
      {content && <LongText key={content} text={content} />}
    </div>
  );
}

interface Props {
  readonly data: PostInfo;
  readonly hasPlayer: boolean;
  readonly plays: boolean;
}

/** A video over the whole page, with what belongs to it. */
export function VideoPage({ data, ...player }: Props): ReactNode {
  const post = useRecord(posts, data) ?? data;
  const medium = post.medias?.[0];
  return (
    <>
      <VideoPlayerView key={medium?.video} videoLink={medium?.video} thumbnail={medium?.urls} {...player} />
      {/* Between the buttons and words, a tap reaches the video. */}
      <div className="pointer-events-none absolute inset-x-0 bottom-0 flex items-end bg-shade pt-10 pb-12">
        <Description post={post} />
        <ListRightAction post={post} />
      </div>
    </>
  );
}
