import type { ReactNode } from "react";
import IconMore from "~icons/tabler/circle-arrow-right";
import IconVideos from "~icons/tabler/movie";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { RankingStrip } from "../../ranking/cards/RankingStrip.tsx";
import { openListTopVideo } from "../routes.ts";
import { topVideosInHome } from "../topVideos.ts";
import { ItemVideoShowThumbnail } from "./ItemVideoShowThumbnail.tsx";

/** The whole ranking may have left more here. */
const MOST = 10;

const openAll = () => void openListTopVideo();

/** The best liked videos, as a strip of the home screen. Takes no room while there are none. */
export function TopVideo(): ReactNode {
  const videos = useViewState(useViewModel(topVideosInHome), ({ items }) => items);
  if (!videos?.length) return null;
  return (
    <RankingStrip icon={<IconVideos />} title={t("top-video.top-video")} onSeeAll={openAll} inSight={3}>
      {[
        ...videos
          .slice(0, MOST)
          .map((video) => <ItemVideoShowThumbnail key={video.id} data={video} width={180} height={288} />),
        <button
          key="more"
          type="button"
          onClick={openAll}
          className="text-body flex w-45 shrink-0 flex-col items-center justify-center gap-2 rounded-2xl bg-fill font-semibold"
        >
          <IconMore className="size-10 text-primary" />
          {t("top-video.see-more-video")}
        </button>,
      ]}
    </RankingStrip>
  );
}
