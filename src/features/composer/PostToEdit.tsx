import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { ToEdit } from "../../widgets/pages/ToEdit.tsx";
import type { PostInfo } from "../feed/records.ts";
import { objectToEdit } from "../things/loadedObject.ts";

interface Props {
  readonly postId: string;
  /** What the bar says until it is there. */
  readonly title?: string;
  readonly children: (post: PostInfo) => ReactNode;
}

/** `ToEdit` for the post of that id. */
export function PostToEdit({ postId, title = t("post-menu.edit-post"), children }: Props): ReactNode {
  return (
    <ToEdit title={title} load={() => objectToEdit("post", postId)}>
      {children}
    </ToEdit>
  );
}
