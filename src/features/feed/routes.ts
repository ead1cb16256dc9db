import type { Media } from "../../core/media.ts";
import { comingPage } from "../../widgets/comingPage.ts";
import type { PostInfo } from "./records.ts";

export const openPostDetail = comingPage<{ postId: string }>("/post_detail");

interface MediaView {
  /** Whose photos they are: a post, with its text, or a list on its own. */
  readonly post?: PostInfo;
  readonly medias?: readonly Media[];
  readonly initialIndex: number;
  readonly canDelete?: boolean;
  /** Deletes a photo. Gives whether it is gone. */
  readonly onDelete?: (media: Media) => Promise<boolean>;
  /** Takes the place of `onDelete` for the only photo that is left. */
  readonly onDeleteLast?: (media: Media) => Promise<boolean>;
  readonly onLoadMore?: () => Promise<readonly Media[] | undefined>;
  /** How many photos there are, when not all of them are here yet. */
  readonly total?: number;
}

export const openMediaView = comingPage<MediaView>("/media_view");
