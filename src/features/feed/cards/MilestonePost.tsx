import type { ReactNode } from "react";
import justJoined from "../../../assets/images/just_joined.svg";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { dateParts } from "../../../core/formats/readableDates.ts";
import { t } from "../../../core/texts.ts";
import { whenAtRest } from "../../../core/timing/whenAtRest.ts";
import type { PostInfo } from "../records.ts";

/** Read ahead and kept: for a slow phone it is too much to read a drawing while it scrolls. */
const kept = globalThis.document && new Image();
if (kept) whenAtRest(() => void (kept.src = justJoined));

/** Somebody is new here. */
export function MilestonePost({ data }: { data: PostInfo }): ReactNode {
  return (
    <div className="flex flex-col items-center px-4 pt-2 text-center">
      <img src={justJoined} alt="" width={200} height={150} />
      <p className="text-display-large mt-3 text-18">{t("post.join-application")}</p>
      <p className="text-headline-small">{t("post.join-date", ...dateParts(formatServerDate(data.createdTime)))}</p>
    </div>
  );
}
