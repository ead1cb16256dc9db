import type { ReactNode } from "react";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";

const openLink = (address: string) => void handleTapLink(address);

/** What somebody wrote, above what goes with it. */
export function PostText({ text, lines = 3 }: { text: string | null | undefined; lines?: number }): ReactNode {
  if (!text) return null;
  return (
    <div className="px-4 pb-2">
      <ExpandableText text={text} collapsedMaxLines={lines} onTapLink={openLink} />
    </div>
  );
}
