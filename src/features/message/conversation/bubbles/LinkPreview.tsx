import type { ReactNode } from "react";
import { openOutside } from "../../../../platform/openOutside.ts";
import { followLink } from "../../../../widgets/pages/webPage.ts";
import { Picture } from "../../../../widgets/pictures/Picture.tsx";
import { useLinkPreview } from "../linkPreviews.ts";

/** What a page is about that somebody has sent a link to. Without a title and a picture there is nothing to show. */
export function LinkPreview({ text, isMine }: { text: string; isMine: boolean }): ReactNode {
  const preview = useLinkPreview(text);
  if (!preview?.title || !preview.image) return null;
  const { title, image, description, launchAbleLink } = preview;
  return (
    <button
      type="button"
      onClick={(event) => {
        event.stopPropagation();
        if (!followLink(launchAbleLink)) void openOutside(launchAbleLink);
      }}
      className={`mt-2 block w-full border-l-2 pl-2 text-left text-12 ${isMine ? "border-white" : "border-primary"}`}
    >
      <span className="block truncate font-semibold">{title}</span>
      <span className="mt-1 flex gap-2">
        <Picture photo={image} width={64} height={64} className="size-16 shrink-0 rounded" />
        <span className="line-clamp-3 min-w-0 self-start">{description}</span>
      </span>
    </button>
  );
}
