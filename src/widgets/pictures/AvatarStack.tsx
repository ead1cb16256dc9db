import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import type { Photo } from "../../core/records/media.ts";
import { IncognitoAvatar } from "./IncognitoAvatar.tsx";
import { NO_PICTURE, Picture } from "./Picture.tsx";

/** It doesn't grow with the text, and neither do the spaces: the last one lies under its veil in any case. */
const SIZE = 32;

interface Props {
  /** "incognito" stands for somebody who stays unknown. */
  readonly photos: readonly (Photo | "incognito" | null | undefined)[];
  /** How many people there are in all. */
  readonly total: number;
  readonly most?: number;
  /** They stand side by side and don't overlap. */
  readonly isSpread?: boolean;
}

/** The first few of many people. */
export function AvatarStack({ photos, total, most = 3, isSpread = false }: Props): ReactNode {
  const shown = photos.slice(0, most);
  if (shown.length === 0) return null;
  return (
    <span
      className={`relative flex shrink-0 ${isSpread ? "gap-[8px]" : "-space-x-[16px]"}`}
      style={{ width: isSpread ? shown.length * (SIZE + 8) - 8 : ((shown.length + 1) * SIZE) / 2 }}
    >
      {shown.map((photo, index) =>
        photo === "incognito" ? (
          <IncognitoAvatar key={index} width={SIZE} height={SIZE} />
        ) : (
          <Picture
            key={index}
            photo={photo}
            fallback={NO_PICTURE}
            width={SIZE}
            height={SIZE}
            className="shrink-0 rounded-full bg-hint"
          />
        ),
      )}
      {shown.length === most && total > most && (
        <span className="absolute right-0 flex size-[32px] items-center justify-center rounded-full bg-black/50 text-white">
          <IconMore />
        </span>
      )}
    </span>
  );
}
