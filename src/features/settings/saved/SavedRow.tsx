import type { ReactNode } from "react";
import IconSaved from "~icons/tabler/bookmark";
import IconMore from "~icons/tabler/dots";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { openEventDetail } from "../../event/routes.ts";
import { isVideoPost } from "../../feed/records.ts";
import { openPostDetail } from "../../feed/routes.ts";
import { openMilestoneDetail } from "../../journey/routes.ts";
import { useFeedItem, type PostedObject } from "../../things/feedObjects.ts";
import type { SavedItem } from "./SavedList.ts";
import { showSavedMenu } from "./savedMenu.tsx";
import { savedTexts } from "./savedTexts.ts";

function open({ kind, record: { id } }: PostedObject): void {
  if (kind === "post") void openPostDetail({ postId: id });
  if (kind === "donateTarget") void openDonateTargetDetail({ donateTargetId: id });
  if (kind === "event") void openEventDetail({ eventId: id });
  if (kind === "milestone") void openMilestoneDetail({ milestoneId: id });
}

/** Something that the user has saved, to open it or to take it off the list. */
export function SavedRow({ item }: { item: SavedItem }): ReactNode {
  const object = useFeedItem(item);
  if (!object || object.kind === "journey") return null;
  const { title, subtitle, photo } = savedTexts(object);
  return (
    <div role="group" aria-label={title || subtitle} className="flex items-start gap-1 py-2 pl-4">
      <button type="button" onClick={() => open(object)} className="flex min-w-0 grow gap-3 text-left">
        <span className="relative shrink-0">
          <Picture photo={photo} fallback={NO_PICTURE} width={96} height={96} className="size-24 rounded-lg" />
          {object.kind === "post" && isVideoPost(object.record) && <ButtonPlayVideo size={32} iconSize={20} />}
        </span>
        <span className="min-w-0 grow">
          <span className="text-display-small line-clamp-2 wrap-anywhere">{title}</span>
          <span className="text-headline-small mt-1 block truncate">{subtitle}</span>
          <span className="text-headline-small mt-1 flex items-center gap-1">
            <IconSaved className="size-4 shrink-0" />
            <span className="truncate">
              {t("saved-activity.saved")}
              <span className="lowercase">
                <TimeAgo time={item.createdTime} />
              </span>
            </span>
          </span>
        </span>
      </button>
      <button
        type="button"
        aria-label={t("post.more")}
        onClick={() => void showSavedMenu(item, object)}
        className="px-4 py-2.5 text-grey"
      >
        <IconMore className="size-5" />
      </button>
    </div>
  );
}
