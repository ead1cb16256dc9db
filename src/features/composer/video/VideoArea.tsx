import type { ReactNode } from "react";
import IconAlert from "~icons/tabler/alert-triangle";
import IconVideo from "~icons/tabler/video";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { ButtonPlayVideo } from "../../../widgets/buttons/ButtonPlayVideo.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { PostPicture } from "../photos/PostPicture.tsx";
import type { ChosenVideo, CreateVideoPostViewModel } from "./CreateVideoPostViewModel.ts";

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, "0");

/** Minutes and seconds. Longer videos have more minutes, and no hours. */
const getTimeInDuration = (milliseconds: number) =>
  `${twoDigits(milliseconds / 60_000)}:${twoDigits((milliseconds / 1000) % 60)}`;

function ButtonChooseVideo({ text, model }: { text: string; model: CreateVideoPostViewModel }): ReactNode {
  return (
    <div className="w-max">
      <PrimaryButton text={text} padding="px-4 py-2.5" onPressed={() => void model.getImage()} />
    </div>
  );
}

function Time({ of }: { of: ChosenVideo }): ReactNode {
  const time = useViewState(of.covers, (state) => state.timeOfVideo);
  return time !== undefined && <span className="text-14">{getTimeInDuration(time)}</span>;
}

/** The video as its post will show it, or the way to one. */
export function VideoArea({ model }: { model: CreateVideoPostViewModel }): ReactNode {
  const { selectedVideo, selectedThumbnail, isOverSize } = useViewState(model, (state) => state);
  const { post } = model;
  if (!selectedVideo && !post) {
    return (
      <div className="-mx-4 flex h-66 flex-col items-center justify-center gap-4 bg-fill px-8">
        {isOverSize && (
          <>
            <IconAlert className="size-10 text-warning" />
            <p className="text-body text-center text-balance">{t("post.video_sized_limit")}</p>
          </>
        )}
        <ButtonChooseVideo text={t(isOverSize ? "post.rechose-video" : "post.chose-video")} model={model} />
      </div>
    );
  }
  const picture = selectedVideo ? (selectedThumbnail ?? selectedVideo.thumbnail) : post?.medias?.[0]?.urls;
  return (
    <div className="relative aspect-4/3 overflow-hidden rounded-xl">
      <PostPicture
        picture={picture}
        alt={t("base.chosen-video")}
        width={358}
        height={268}
        className="size-full object-cover"
      />
      <ButtonPlayVideo onTap={model.clickPlayVideo} />
      <div className="absolute inset-x-0 bottom-0 flex items-center justify-between bg-linear-to-t from-black/70 to-transparent px-3 pt-6 pb-2 text-white">
        <IconVideo className="size-5" />
        {selectedVideo && <Time of={selectedVideo} />}
      </div>
      {!post && (
        <div className="absolute top-3 right-3">
          <ButtonChooseVideo text={t("base.change-video")} model={model} />
        </div>
      )}
    </div>
  );
}
