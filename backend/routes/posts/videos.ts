import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { likersOf } from "../../data/comments.ts";
import { pageByNumber } from "../../pages.ts";
import { reader, type Reader } from "../../reader.ts";
import { postRecord } from "../../records/post.ts";
import { query } from "../../sent.ts";
import { type Backend } from "../../server.ts";
import { named, visible } from "../../things.ts";

const POST = "/api/frontend/post";

/** The posts with a video, the best liked first. */
const topVideos = (who: Reader) =>
  visible(who, "post")
    .filter(({ medias }) => medias[0]?.type === "VIDEO")
    .toSorted((a, b) => likersOf(b).size - likersOf(a).size);

export function videos(backend: Backend): void {
  backend.get(`${POST}/top-video`, (call) => {
    const who = reader(call);
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    const found = topVideos(who).filter(({ content, owner }) => matchesSearch(`${content} ${owner.fullname}`, keyword));
    const page = pageByNumber(call, found);
    return call.json({ ...page, list: page.list.map((post) => postRecord(who, post)) });
  });

  // Those that follow a given one in the ranking.
  backend.get(`${POST}/list-video`, (call) => {
    const who = reader(call);
    const all = topVideos(who);
    const { nextPageId, pageSize } = query(call, { nextPageId: s.string, pageSize: s.int });
    const from = all.indexOf(named(call, "post", nextPageId)) + 1;
    const list = all.slice(from, from + pageSize);
    return call.json({ list: list.map((post) => postRecord(who, post)), count: all.length });
  });
}
