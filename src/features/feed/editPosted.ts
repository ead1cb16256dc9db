import { openDonateTargetDetail } from "../campaign/routes.ts";
import {
  openCreateBackgroundPost,
  openCreateLinkPost,
  openCreateMilestone,
  openCreateVideoPost,
  openEditImagePost,
} from "../composer/routes.ts";
import { openCreateEvent } from "../event/routes.ts";
import type { PostedObject } from "./feedObjects.ts";
import type { PostInfo } from "./records.ts";

async function editPost(post: PostInfo): Promise<void> {
  switch (post.type) {
    case "BACKGROUND":
      return openCreateBackgroundPost({ post });
    case "LINK":
      return openCreateLinkPost({ post });
    case "MEDIA":
      return !post.subType || post.subType === "PHOTO" ? openEditImagePost({ post }) : openCreateVideoPost({ post });
  }
}

/** Opens the page on which its owner changes something. */
export async function editPosted({ kind, record }: PostedObject): Promise<void> {
  switch (kind) {
    case "post":
      return editPost(record);
    case "donateTarget":
      return openDonateTargetDetail({ donateTargetId: record.id });
    case "event":
      return openCreateEvent({ event: record });
    case "milestone":
      return openCreateMilestone({ milestone: record });
  }
}
