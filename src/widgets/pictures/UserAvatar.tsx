import type { ReactNode } from "react";
import type { Photo } from "../../core/records/media.ts";
import { NO_PICTURE, Picture } from "./Picture.tsx";

/** The large photo of a profile, in a ring of uneven dashes. */
export function UserAvatar({ photo }: { readonly photo: Photo | string | null | undefined }): ReactNode {
  return (
    <span className="relative flex size-27 shrink-0 items-center justify-center">
      <svg viewBox="0 0 108 108" aria-hidden className="absolute inset-0 stroke-primary">
        <circle cx="54" cy="54" r="48" fill="white" strokeWidth="2" strokeDasharray="90 10 40 10 20 10 30 10" />
      </svg>
      <Picture
        photo={photo}
        fallback={NO_PICTURE}
        width={90}
        height={90}
        className="relative size-22.5 rounded-full bg-white"
      />
    </span>
  );
}
