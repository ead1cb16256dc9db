import type { ReactNode } from "react";
import type { Photo } from "../../../core/records/media.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";

interface Props {
  readonly photo: Photo | null | undefined;
  readonly size: number;
  readonly name: string;
  /** What shows of the name where there is little room. */
  readonly shownName?: string;
  readonly onTap: () => void;
}

/** Somebody's photo with the name below. */
export function UserPortrait({ photo, size, name, shownName = name, onTap }: Props): ReactNode {
  return (
    <button
      type="button"
      aria-label={name}
      onClick={onTap}
      className="flex w-20 shrink-0 flex-col items-center gap-1.5"
    >
      <CircleUserAvatar photo={photo} size={size} />
      <Name lines={2} className="text-title-large">
        {shownName}
      </Name>
    </button>
  );
}
