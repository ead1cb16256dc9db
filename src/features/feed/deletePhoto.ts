import type { Media } from "../../core/records/media.ts";
import { t } from "../../core/texts.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage, showWarningMessage } from "../../widgets/dialogs/messages.tsx";
import { stillThere } from "../campaign/campaigns.ts";
import { isGone, whenGone } from "../things/gone.ts";
import { readObject } from "../things/loadedObject.ts";
import { homeFeedViewModelProvider } from "./HomeFeedViewModel.ts";
import { PostClient } from "./PostClient.ts";
import type { PostInfo } from "./records.ts";

async function leaveOut(media: Media, postId: string): Promise<PostInfo> {
  const edit = (hasCampaign: boolean) =>
    PostClient.editPost(postId, async () => {
      // What an edit leaves out the post has no longer, and lists may have left out some of it.
      const post = await readObject("post", postId);
      const hasOthers = post.medias?.some(({ id }) => id !== media.id);
      return {
        content: post.content,
        type: "MEDIA",
        donateTargetId: hasCampaign ? stillThere(post.donateTarget)?.id : undefined,
        bankAccountTransactionId: post.bankAccountTransaction?.id,
        removeMediaIds: hasOthers ? [media.id] : undefined,
      };
    });
  try {
    return await edit(true);
  } catch (failure) {
    if (!isGone("donateTarget", failure)) throw failure;
    return edit(false);
  }
}

/**
 * Takes one photo out of a post, which keeps all else. False when it stays, as the user has been told: the server refused, or
 * another phone has removed the others. A post goes with its last photo, and they weren't asked about that.
 */
export async function deletePhoto(shown: PostInfo, media: Media): Promise<boolean> {
  const edited = await attempt([leaveOut, media, shown.id], whenGone({ kind: "post", record: shown }));
  if (!edited) return false;
  homeFeedViewModelProvider.read().updateFeed({ kind: "post", record: edited });
  const stays = edited.medias?.some(({ id }) => id === media.id) ?? false;
  if (stays) showWarningMessage(t("post.last-photo-stays"));
  else showSuccessMessage(t("post.delete-photo-success"));
  return !stays;
}
