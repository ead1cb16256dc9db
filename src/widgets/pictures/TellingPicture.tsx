import type { ComponentProps, ReactNode } from "react";
import { photoUrl } from "../../core/records/media.ts";
import { ErrorImageWidget } from "./ErrorImageWidget.tsx";
import { NO_PICTURE, Picture } from "./Picture.tsx";

/** A picture with room for words, which tell when it doesn't arrive or there is none. Classes are for its place. */
export function TellingPicture({
  className = "",
  ...picture
}: Omit<ComponentProps<typeof Picture>, "fallback">): ReactNode {
  const { photo, width, height } = picture;
  const url = typeof photo === "string" ? photo : photo && photoUrl(photo, width, height);
  return (
    <span className={`relative block ${className}`}>
      {/* Another picture in its place has failed only when it fails itself. */}
      {url && <Picture key={url} {...picture} fallback={NO_PICTURE} className="peer size-full" />}
      <span className={`absolute inset-0 ${url ? "hidden peer-data-missed:block" : ""}`}>
        <ErrorImageWidget />
      </span>
    </span>
  );
}
