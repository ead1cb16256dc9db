import * as s from "../../core/schema.ts";
import { http } from "../../core/http.ts";
import { PostInfo } from "../feed/records.ts";

const VideoListModel = s.object({ list: s.listOf(PostInfo) });

export const VideoListClient = {
  /** A page of the ranking of videos; an empty keyword finds all. */
  async loadListVideo(keyword: string, pageNumber: number, pageSize: number): Promise<readonly PostInfo[]> {
    const query = { pageSize, pageNumber, keyword };
    const path = "/api/frontend/post/top-video";
    return (await http.get(path, { query, answer: VideoListModel })).list;
  },
};
