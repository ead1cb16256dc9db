import type { ReactNode } from "react";
import defaultAvatar from "../../assets/images/default_user_avatar.svg";
import type { Photo } from "../../core/records/media.ts";
import { Picture } from "./Picture.tsx";

interface Props {
  readonly photo: Photo | null | undefined;
  /** The outer diameter. */
  readonly size: number;
  /** How wide the coloured ring is, and the white one in it. */
  readonly padding: number;
  readonly borderWidth: number;
}

/** Somebody's photo in a ring that goes from orange to red. */
export function ImageAvatarMessage({ photo, size, padding, borderWidth }: Props): ReactNode {
  const inner = size - 2 * (padding + borderWidth);
  return (
    <span
      className="inline-block shrink-0 rounded-full bg-linear-to-b from-primary-start to-error"
      style={{ width: size, height: size, padding }}
    >
      <span className="block size-full rounded-full bg-white" style={{ padding: borderWidth }}>
        <Picture
          photo={photo}
          fallback={defaultAvatar}
          width={inner}
          height={inner}
          className="size-full rounded-full"
        />
      </span>
    </span>
  );
}
