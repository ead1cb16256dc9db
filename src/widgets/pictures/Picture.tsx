import type { ComponentProps, ReactNode } from "react";
import pictureFailed from "../../assets/images/picture_failed.svg";
import { photoUrl, type Photo } from "../../core/records/media.ts";
import { fadeIn } from "./fadeIn.ts";
import { keepAtHand } from "./keepAtHand.ts";
import { missPicture } from "./missedPictures.ts";

/** Leaves only the colour behind the picture. */
export const NO_PICTURE = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg'/%3E";

interface PictureProps extends Omit<ComponentProps<"img">, "ref" | "src" | "width" | "height" | "onError"> {
  /** Its sizes, of which the smallest sharp one is loaded, or an address. */
  readonly photo: Photo | string | null | undefined;
  /** How large it is shown. Classes may stretch it: it then keeps these proportions. */
  readonly width: number;
  readonly height: number;
  /** Shown when there is no picture or it doesn't arrive. */
  readonly fallback?: string;
}

/**
 * A picture from the network, which has its place before it arrives. Lists draw only what is near the screen, so it
 * loads at once; `loading="lazy"` is for what lies far down a long page.
 */
export function Picture({
  photo,
  width,
  height,
  fallback = pictureFailed,
  alt = "",
  className = "",
  onLoad,
  ...others
}: PictureProps): ReactNode {
  const url = typeof photo === "string" ? photo : photo && photoUrl(photo, width, height);
  return (
    <img
      ref={fadeIn}
      decoding="async"
      {...others}
      src={url || fallback}
      alt={alt}
      width={width}
      height={height}
      className={`[:where(&)]:bg-fill [:where(&)]:object-cover ${className}`}
      onLoad={(event) => {
        keepAtHand(event.currentTarget);
        onLoad?.(event);
      }}
      onError={({ currentTarget: image }) => missPicture(image, fallback)}
    />
  );
}
