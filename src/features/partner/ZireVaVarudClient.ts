import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";

const PARTNER = "/api/frontend/user/zivu2ziriz";

const View = s.object({ data: s.object({ url: s.string }) });

/** The partner's shop, where each order gives something to a good cause. Its addresses may sign somebody in: never log them. */
export const ZireVaVarudClient = {
  /** The shop's address for this user. */
  getViewS2s: async () => (await http.get(`${PARTNER}/view`, { answer: View })).data.url,

  /** The address of one of the partner's pages, for somebody whom it signs in. */
  async getWebViewS2s(body: { readonly userId: string; readonly userName: string; readonly path: string }) {
    const options = { body, answer: View };
    return (await http.post(`${PARTNER}/generate-auth-url`, options)).data.url;
  },
};
