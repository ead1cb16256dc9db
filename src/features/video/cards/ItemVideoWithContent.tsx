import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { PostText } from "../../feed/cards/PostText.tsx";
import type { PostInfo } from "../../feed/records.ts";
import { openDetailVideo } from "../routes.ts";

interface Props {
  readonly data: PostInfo;
  /** The campaign whose list of posts shows the video. */
  readonly donateTargetId?: string | undefined;
}

/** Somebody's video, as a still that opens the player, and what they wrote about it. */
export function ItemVideoWithContent({ data, donateTargetId }: Props): ReactNode {
  return (
    <>
      <PostText text={data.content} />
      <button
        type="button"
        aria-label={t("base.play")}
        onClick={() => void openDetailVideo({ postId: data.id, donateTargetId })}
        className="relative block h-[calc(262/812*100lvh)] w-full bg-ink"
      >
        <Picture photo={data.medias?.[0]?.urls} width={390} height={272} className="size-full bg-ink" />
        <ButtonPlayVideo />
      </button>
    </>
  );
}
