import { useEffect, useRef, type ReactNode } from "react";
import pictureFailed from "../../../assets/images/picture_failed.svg";
import { PhotoGallery, type Medium } from "../../../platform/pictures/photoLibrary.ts";

/** Finer ones look no sharper in a grid, and take longer to come. */
const MOST_DOTS = 128;

interface Props {
  readonly medium: Medium;
  /** How many pixels wide and high it is shown. */
  readonly size: number;
  readonly className?: string;
}

/** A photo or the first picture of a video, small. */
export function Thumbnail({ medium, size, className = "" }: Props): ReactNode {
  const picture = useRef<HTMLImageElement>(null);
  const dots = Math.min(MOST_DOTS, Math.round(size * devicePixelRatio));

  useEffect(() => {
    const leaving = new AbortController();
    const show = (url: string) => {
      if (!leaving.signal.aborted) picture.current!.src = url;
    };
    PhotoGallery.thumbnailUrl(medium, dots, leaving.signal).then(show, () => show(pictureFailed));
    return () => leaving.abort();
  }, [medium, dots]);

  return (
    <img
      key={medium.id} // else the former one would show until this one is there
      ref={picture}
      alt=""
      decoding="async"
      width={size}
      height={size}
      onError={({ currentTarget: image }) => {
        if (!image.src.endsWith(pictureFailed)) image.src = pictureFailed;
      }}
      className={`bg-fill object-cover ${className}`}
    />
  );
}
