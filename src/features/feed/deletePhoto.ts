import type { Media } from "../../core/records/media.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { forCampaign } from "../things/forCampaign.ts";
import { whenGone } from "../things/gone.ts";
import { readObject } from "../things/loadedObject.ts";
import { homeFeedViewModelProvider } from "./HomeFeedViewModel.ts";
import { PostClient } from "./PostClient.ts";
import type { PostInfo } from "./records.ts";

/** Takes one photo out of a post, which keeps all else. False when the server refused, which the user has been told. */
export async function deletePhoto(shown: PostInfo, media: Media): Promise<boolean> {
  const edit = async () => {
    // What an edit leaves out the post has no longer, and lists may have left out some of it.
    const post = await readObject("post", shown.id, PostClient.getPost);
    return forCampaign(post.donateTarget, (donateTargetId) =>
      PostClient.editPost(post.id, () => ({
        content: post.content,
        type: "MEDIA",
        donateTargetId,
        bankAccountTransactionId: post.bankAccountTransaction?.id,
        removeMediaIds: [media.id],
      })),
    );
  };
  const edited = await attempt(edit, whenGone({ kind: "post", record: shown }));
  if (!edited) return false;
  homeFeedViewModelProvider.read().updateFeed({ kind: "post", record: edited });
  showSuccessMessage(t("post.delete-photo-success"));
  return true;
}
