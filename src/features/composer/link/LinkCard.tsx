import type { ReactNode } from "react";
import IconLink from "~icons/tabler/link";
import IconPencil from "~icons/tabler/pencil";
import type { Link } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";

/** The page that a post leads to, as its author sees it. */
export function LinkCard({ link, onEdit }: { readonly link: Link; readonly onEdit: () => void }): ReactNode {
  const { url, title, photo } = link;
  return (
    <div className="relative shrink-0 overflow-hidden rounded-xl">
      <button type="button" onClick={() => void handleTapLink(url)} className="block w-full text-left">
        <Picture key={photo} photo={photo} width={343} height={200} className="h-auto w-full" />
        <span className="block bg-fill px-4 py-3">
          <span className="text-display-large block truncate">{title}</span>
          <span className="text-headline-small mt-1 flex items-center gap-1.5">
            <IconLink className="size-4 shrink-0" />
            <span className="truncate">{url}</span>
          </span>
        </span>
      </button>
      <span className="absolute top-3 right-3">
        <button
          type="button"
          aria-label={t("post.edit-link")}
          onClick={onEdit}
          className="thumb rounded-full bg-white p-2 text-ink shadow active:bg-fill"
        >
          <IconPencil className="size-4" />
        </button>
      </span>
    </div>
  );
}
