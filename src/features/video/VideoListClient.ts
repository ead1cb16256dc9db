import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import { PostInfo } from "../feed/records.ts";

const TOP = "/api/frontend/post/top-video";
const PAGE = 20;
const IN_HOME = 10;

/** A page that isn't full is the last, which is known before posts that don't decode are dropped. */
const Following = s.converted(s.object({ list: s.array(s.unknown) }), ({ list }) => ({
  items: s.listOf(PostInfo).read(list),
  isLast: list.length < PAGE,
}));

export const VideoListClient = {
  /** The ranking of videos; an empty keyword finds all. */
  loadListVideo: (keyword: string) =>
    numberedPages(PostInfo, PAGE, (page, answer) => http.get(TOP, { query: { ...page, keyword }, answer })),

  /** The best of the ranking. */
  async loadBestVideos(): Promise<readonly PostInfo[]> {
    const query = { pageSize: IN_HOME, pageNumber: 1, keyword: "" };
    return (await http.get(TOP, { query, answer: s.object({ list: s.listOf(PostInfo) }) })).list;
  },

  /** What one watches after a video, by its post's id. */
  loadListVideoSuggestion: (nextPageId: string) =>
    http.get("/api/frontend/post/list-video", { query: { pageSize: PAGE, nextPageId }, answer: Following }),
};
