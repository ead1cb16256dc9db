import * as s from "../../core/schema.ts";
import { http } from "../../core/http.ts";

/** The partner's shop, where each order gives something to a good cause. */
export const ZireVaVarudClient = {
  /** The shop's address for this user. It may sign them in there, so it is never logged. */
  async getViewS2s(): Promise<string | null | undefined> {
    const View = s.object({ data: s.object({ url: s.nullish(s.string) }) });
    return (await http.get("/api/frontend/user/zivu2ziriz/view", { answer: View })).data.url;
  },
};
