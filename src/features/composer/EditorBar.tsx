import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";

interface Props {
  readonly title?: string | undefined;
  /** What the button on the right says, which ends the work on the page. */
  readonly action?: string | undefined;
  /** Nothing while there is nothing to do it with. */
  readonly onAction: (() => void) | undefined;
  /** The way back, when it isn't the plain one. */
  readonly backButton?: ReactNode;
}

/** The bar of everything that is written: a new post's, unless told otherwise. */
export function EditorBar({
  title = t("post.create-new-post"),
  action = t("post.create-post-action"),
  onAction,
  backButton,
}: Props): ReactNode {
  return (
    <MAppBar
      title={title}
      backButton={backButton}
      actions={
        <button
          type="button"
          disabled={!onAction}
          onClick={onAction}
          className="text-title-small min-h-10 px-4 text-14 disabled:opacity-40"
        >
          {action}
        </button>
      }
    />
  );
}
