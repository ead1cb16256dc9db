import { useRef, useState, type MouseEvent, type ReactNode } from "react";
import IconLike from "~icons/tabler/heart";
import IconLiked from "~icons/tabler/heart-filled";
import burst from "../../../assets/images/popups/like_burst.svg";
import { t } from "../../../core/texts.ts";

interface Props {
  readonly liked: boolean;
  readonly onTap: (liked: boolean) => void;
  readonly size: number;
  /** Off: each tap counts at once. */
  readonly bursts?: boolean;
}

/** As long as the burst plays. Meanwhile taps don't count: who taps twice likes once. */
const BURST = 1000;

/** A heart, which bursts when something becomes liked. */
export function CustomLikeButton({ liked, onTap, size, bursts = true }: Props): ReactNode {
  const likedAt = useRef(-BURST);
  const [isNew, setNew] = useState(false);

  const tap = ({ timeStamp }: MouseEvent) => {
    if (bursts && timeStamp - likedAt.current < BURST) return;
    if (!liked) likedAt.current = timeStamp;
    setNew(!liked);
    onTap(!liked);
  };

  return (
    <button
      type="button"
      aria-label={t("post.like")}
      aria-pressed={liked}
      onClick={tap}
      className="thumb"
      style={{ fontSize: size }}
    >
      {liked ? <IconLiked className={`text-error ${isNew ? "motion-safe:animate-pop" : ""}`} /> : <IconLike />}
      {bursts && liked && isNew && (
        <img
          src={burst}
          alt=""
          className="pointer-events-none absolute -inset-1/2 max-w-none opacity-0 motion-safe:animate-burst"
        />
      )}
    </button>
  );
}
