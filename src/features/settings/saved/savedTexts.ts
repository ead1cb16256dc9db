import type { Photo } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import type { PostInfo } from "../../feed/records.ts";
import { ownerOf, type PostedObject } from "../../things/feedObjects.ts";

interface SavedTexts {
  readonly title: string;
  readonly subtitle: string;
  readonly photo: Photo | string | null | undefined;
}

const KINDS = {
  donateTarget: "saved-activity.target",
  event: "saved-activity.event",
  milestone: "saved-activity.milestones",
};

function postTexts({ type, subType, content, link, owner, medias }: PostInfo): SavedTexts {
  const subtitle = [t("saved-activity.posts"), owner.fullname].join(" • ");
  const text = content?.trim() ?? "";
  switch (type) {
    case "LINK":
      return { title: link?.title ?? "", subtitle, photo: link?.photo };
    case "BACKGROUND":
    case "MILESTONE":
      return { title: text, subtitle, photo: owner.profilePhoto };
    case "MEDIA":
    case "UPDATE_BANNER_PHOTO":
    case "UPDATE_PROFILE_PHOTO": {
      const count = medias?.length ?? 0;
      const word = subType === "VIDEO" ? t("top-video.video", count) : t("top-video.photo", count);
      return {
        title: text || `${count} ${word}`,
        subtitle: [t("saved-activity.posts"), `${count} ${word}`, owner.fullname].join(" • "),
        photo: medias?.[0]?.urls,
      };
    }
    default:
      return { title: "", subtitle, photo: undefined };
  }
}

/** How something shows among what somebody has saved. */
export function savedTexts(object: PostedObject): SavedTexts {
  if (object.kind === "post") return postTexts(object.record);
  const { name, photo } = object.record;
  return { title: name ?? "", subtitle: [t(KINDS[object.kind]), ownerOf(object)?.fullname ?? ""].join(" • "), photo };
}
