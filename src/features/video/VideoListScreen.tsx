import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { useAppWidth } from "../../widgets/pictures/useAppWidth.ts";
import type { PostInfo } from "../feed/records.ts";
import { WholeRanking } from "../ranking/cards/WholeRanking.tsx";
import { ItemVideoShowThumbnail } from "./cards/ItemVideoShowThumbnail.tsx";
import { topVideosProvider } from "./topVideos.ts";

/** Around the tiles and between them. */
const GAP = 16;

function Tile({ data }: { data: PostInfo }): ReactNode {
  const width = (useAppWidth() - 3 * GAP) / 2;
  return <ItemVideoShowThumbnail data={data} width={width} height={(width * 16) / 9} />;
}

const drawVideo = (video: PostInfo, index: number) => (
  <div className={index % 2 === 0 ? "pb-4 pl-4" : "pb-4 pl-2"}>
    <Tile data={video} />
  </div>
);

/** All videos, the best first. */
export default function VideoListScreen(): ReactNode {
  return (
    <WholeRanking title={t("top-video.top-video")} find={topVideosProvider} columns={2} itemSize={320}>
      {drawVideo}
    </WholeRanking>
  );
}
