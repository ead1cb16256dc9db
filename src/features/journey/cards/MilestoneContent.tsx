import type { ReactNode } from "react";
import IconFlag from "~icons/tabler/flag-filled";
import { formatReadableDate } from "../../../core/formats/readableDates.ts";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { PostText } from "../../feed/cards/PostText.tsx";
import type { MilestoneModel } from "../records.ts";

/** A landmark of somebody's charity work: its story, its picture with a flag, its name and day. */
export function MilestoneContent({ data }: { data: MilestoneModel }): ReactNode {
  const { content, photo, name, milestoneTime } = data;
  return (
    <>
      <PostText text={content} />
      <div className="relative border-y border-divider shadow-sm">
        <TellingPicture photo={photo} width={390} height={240} className="h-60 w-full" />
        <span className="absolute inset-x-0 -bottom-5 mx-auto flex size-10 items-center justify-center rounded-full bg-white text-[24px] text-primary shadow">
          <IconFlag />
        </span>
      </div>
      <div className="px-4 pt-8 text-center">
        <p className="text-title-medium line-clamp-10 wrap-anywhere">{name}</p>
        {milestoneTime && <p className="text-headline-medium">{formatReadableDate(milestoneTime)}</p>}
      </div>
    </>
  );
}
