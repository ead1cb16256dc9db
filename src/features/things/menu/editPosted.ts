import { openDonateTargetDetail } from "../../campaign/routes.ts";
import {
  openCreateBackgroundPost,
  openCreateLinkPost,
  openCreateMilestone,
  openCreateVideoPost,
  openEditImagePost,
} from "../../composer/routes.ts";
import { openCreateEvent } from "../../event/routes.ts";
import type { PostInfo } from "../../feed/records.ts";
import type { PostedObject } from "../feedObjects.ts";

async function editPost({ id: postId, type, subType }: PostInfo): Promise<void> {
  switch (type) {
    case "BACKGROUND":
      return openCreateBackgroundPost({ postId });
    case "LINK":
      return openCreateLinkPost({ postId });
    case "MEDIA":
      return !subType || subType === "PHOTO" ? openEditImagePost({ postId }) : openCreateVideoPost({ postId });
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
      return openCreateEvent({ eventId: record.id });
    case "milestone":
      return openCreateMilestone({ milestoneId: record.id });
  }
}
