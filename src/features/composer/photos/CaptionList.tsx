import { useDeferredValue, type ReactNode } from "react";
import IconRemove from "~icons/tabler/x";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { PhotoPost } from "./PhotoPost.ts";
import { PostPicture } from "./PostPicture.tsx";

const LONGEST_CAPTION = 255;
/** So many fill a phone. */
const FIRST = 3;

/** The photos of a post one below the other, to write about each or leave it out. One always stays. */
export function CaptionList({ post }: { post: PhotoPost }): ReactNode {
  const { photos, captions } = useViewState(post, (state) => state);
  // Ten photos with their fields at once would keep a slow phone from answering.
  const shown = useDeferredValue(photos.length, FIRST);
  return (
    <ul className="pb-safe min-h-0 grow space-y-4 overflow-y-auto px-4 pt-2">
      {photos.slice(0, shown).map((photo, index) => (
        <li key={photo.id} className="space-y-2 pb-2">
          <div className="relative">
            <PostPicture
              picture={photo.picture}
              alt={t("base.photo-of", index + 1, photos.length)}
              width={358}
              height={251}
              className="aspect-10/7 h-auto w-full rounded-lg"
            />
            {photos.length > 1 && (
              <button
                type="button"
                aria-label={t("base.remove-photo-xxx", index + 1)}
                onClick={() => post.handleRemoveSelect(photo.id)}
                className="thumb absolute top-2 right-2 rounded-full bg-white p-1.5 text-ink shadow-md"
              >
                <IconRemove className="size-4" />
              </button>
            )}
          </div>
          <MTextFormField
            value={captions[photo.id]}
            onChanged={(caption) => post.onCaptionChange(photo.id, caption)}
            hintText={t("base.input-note")}
            name={t("base.note-of-photo", index + 1)}
            maxLength={LONGEST_CAPTION}
            maxLines={Infinity}
            textCapitalization="sentences"
            autofocus={index === 0}
          />
        </li>
      ))}
    </ul>
  );
}
