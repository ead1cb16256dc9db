import type { ReactNode } from "react";
import type { Media } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { openMediaView } from "../routes.ts";

const MOST_SHOWN = 10;

interface Props {
  readonly medias: readonly Media[];
  /** Stands in the place of the first one while there is none. */
  readonly children?: ReactNode;
}

/** The first photos of many in a row that reaches to the page's edges. Each opens all of them, beginning there. */
export function ImageSlides({ medias, children }: Props): ReactNode {
  return (
    <PushRow className="-mx-4 gap-2 px-4">
      {medias.length === 0 && children}
      {medias.slice(0, MOST_SHOWN).map(({ id, type, urls }, index) => (
        <button
          key={id}
          type="button"
          aria-label={t(type === "VIDEO" ? "base.video-of" : "base.photo-of", index + 1, medias.length)}
          onClick={() => void openMediaView({ medias, initialIndex: index })}
          className="relative size-20 shrink-0 overflow-hidden rounded-xl after:absolute after:inset-0 after:bg-ink/5"
        >
          <Picture photo={urls} width={80} height={80} loading="lazy" className="size-full" />
          {type === "VIDEO" && <ButtonPlayVideo size={24} iconSize={14} />}
        </button>
      ))}
    </PushRow>
  );
}
