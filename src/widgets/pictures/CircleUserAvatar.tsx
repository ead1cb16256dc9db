import type { ReactNode } from "react";
import type { Photo } from "../../core/records/media.ts";
import { IncognitoAvatar } from "./IncognitoAvatar.tsx";
import { NO_PICTURE, Picture } from "./Picture.tsx";

interface CircleUserAvatarProps {
  readonly photo: Photo | string | null | undefined;
  /** The outer diameter, ring included. */
  readonly size: number;
  readonly ringWidth?: number;
  /** The rim between the ring and the photo. */
  readonly gap?: number;
  /** They give anonymously: their photo is neither shown nor loaded. */
  readonly incognito?: boolean | null | undefined;
  /** A white ring around a light grey rim. */
  readonly plainRing?: boolean;
  readonly ringColor?: string;
  /** Drawn in the middle of the photo. */
  readonly children?: ReactNode;
}

/** Somebody's photo in a circle. */
export function CircleUserAvatar({
  photo,
  size,
  ringWidth = 0,
  gap = 0,
  incognito,
  plainRing = false,
  ringColor = "var(--color-primary)",
  children,
}: CircleUserAvatarProps): ReactNode {
  const inner = size - 2 * (ringWidth + gap);
  return (
    <span
      className={`relative inline-block shrink-0 rounded-full ${plainRing ? "bg-divider" : "bg-white"}`}
      style={{
        width: size,
        height: size,
        padding: gap,
        border: `${ringWidth}px solid ${plainRing ? "white" : ringColor}`,
      }}
    >
      {incognito ? (
        <IncognitoAvatar width={inner} height={inner} />
      ) : (
        <Picture
          photo={photo}
          fallback={NO_PICTURE}
          width={inner}
          height={inner}
          className="size-full rounded-full bg-divider"
        />
      )}
      {!incognito && children && <span className="absolute inset-0 flex items-center justify-center">{children}</span>}
    </span>
  );
}
