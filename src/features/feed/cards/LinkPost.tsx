import type { ReactNode } from "react";
import IconLink from "~icons/tabler/link";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import type { PostInfo } from "../records.ts";
import { PostText } from "./PostText.tsx";

/** A page of the web that somebody passes on. */
export function LinkPost({ data: { content, link } }: { data: PostInfo }): ReactNode {
  return (
    <>
      <PostText text={content} />
      {link && (
        <button type="button" onClick={() => void handleTapLink(link.url)} className="w-full text-left">
          <Picture photo={link.photo} width={390} height={273} className="aspect-10/7 h-auto w-full" />
          <span className="block bg-fill px-4 py-3">
            <span className="text-display-large block truncate">{link.title}</span>
            <span className="text-headline-small mt-1 flex items-center gap-1.5">
              <IconLink className="size-4 shrink-0" />
              <span className="truncate">{link.url}</span>
            </span>
          </span>
        </button>
      )}
    </>
  );
}
