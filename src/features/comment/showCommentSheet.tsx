import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { Sheet } from "../../widgets/sheets/Sheet.tsx";
import { openCommentScreen, type ThreadOwner } from "./routes.ts";

/** Lets the comments rise over what they are on. Pulling them down loads them anew. */
export function showCommentSheet(owner: ThreadOwner): void {
  const comments = (
    <Sheet name={t("post.comment")} canPull={false} className="h-[80dvh] rounded-t-2xl [&_header]:pt-0">
      {openCommentScreen.element(owner)}
    </Sheet>
  );
  navigator.open(comments, { kind: "sheet" });
}
