import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";
import { openImageDetailView } from "../../media/routes.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import type { Comment } from "../records.ts";

const openLink = (address: string) => void handleTapLink(address);

/** A comment's words and picture. Where nothing else names the author, the name stands before the words. */
export function CommentContent({ comment, namesAuthor }: { comment: Comment; namesAuthor?: boolean }): ReactNode {
  const { comment: text, photo } = comment;
  const createdUser = useAsNow(comment.createdUser);
  return (
    <>
      {(text || namesAuthor) && (
        <ExpandableText
          text={text ?? ""}
          {...(namesAuthor && { prefix: createdUser.fullname })}
          collapsedMaxLines={3}
          onTapLink={openLink}
        />
      )}
      {photo && (
        <button
          type="button"
          aria-label={t("post.view-photo")}
          onClick={() => void openImageDetailView({ url: photo })}
          className="mt-1 block"
        >
          <Picture photo={photo} width={80} height={80} className="size-20 rounded-lg" />
        </button>
      )}
    </>
  );
}
