import type { ReactNode } from "react";
import { DonatePost } from "../../campaign/cards/DonatePost.tsx";
import { EventPost } from "../../event/cards/EventPost.tsx";
import { CharityPost } from "../../journey/cards/CharityPost.tsx";
import { MilestoneContent } from "../../journey/cards/MilestoneContent.tsx";
import type { FeedObject } from "../../things/feedObjects.ts";
import { ItemVideoWithContent } from "../../video/cards/ItemVideoWithContent.tsx";
import type { PostInfo } from "../records.ts";
import { BackgroundPost } from "./BackgroundPost.tsx";
import { LinkPost } from "./LinkPost.tsx";
import { MediaPost } from "./MediaPost.tsx";
import { MilestonePost } from "./MilestonePost.tsx";
import { UpdateAvatarPost, UpdateBannerPost } from "./UpdatePhotoPost.tsx";

interface Options {
  /** The home feed gives a post's words more lines, and a post's own page shows them whole. */
  readonly place?: "home" | "list" | "detail";
}

const BACKGROUND_LINES = { home: 8, list: 6, detail: "all" } as const;

function PostContent({ data, place = "list" }: Options & { data: PostInfo }): ReactNode {
  switch (data.type) {
    case "BACKGROUND":
      return <BackgroundPost data={data} lines={BACKGROUND_LINES[place]} />;
    case "MEDIA":
      return data.subType === "VIDEO" ? (
        <ItemVideoWithContent data={data} />
      ) : (
        <MediaPost data={data} inDetailScreen={place === "detail"} />
      );
    case "LINK":
      return <LinkPost data={data} />;
    case "UPDATE_PROFILE_PHOTO":
      return <UpdateAvatarPost data={data} />;
    case "UPDATE_BANNER_PHOTO":
      return <UpdateBannerPost data={data} />;
    case "MILESTONE":
      return <MilestonePost data={data} />;
    default:
      return null;
  }
}

/** What was posted, between the header and the footer of its card. */
export function FeedContent({ object, ...options }: Options & { object: FeedObject }): ReactNode {
  switch (object.kind) {
    case "post":
      return <PostContent data={object.record} {...options} />;
    case "donateTarget":
      return <DonatePost data={object.record} />;
    case "event":
      return <EventPost event={object.record} />;
    case "milestone":
      return <MilestoneContent data={object.record} />;
    case "journey":
      return <CharityPost journey={object.record} />;
  }
}
