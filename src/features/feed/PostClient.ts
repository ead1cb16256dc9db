import { text } from "../../core/records/fields.ts";
import * as s from "../../core/schema.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import type { PostSubType } from "./enumerations.ts";
import {
  PostBackground,
  PostInfo,
  type CreatePostRequest,
  type EditPostRequest,
  type ReportPostRequest,
} from "./records.ts";

/** What is saved, by its own kind, and the kind under which the user's saved things list it. */
interface Saving {
  readonly saveTypeParam: string;
  readonly objectTypeParam: string;
}

/** The server wants every key, if only to hear that there is nothing. */
function complete(request: CreatePostRequest) {
  const { content = null, type, link = null, backgroundId = null, mediaUploadSessionId = null } = request;
  const { donateTargetId = null, bankAccountTransactionId = null } = request;
  return { content, type, link, backgroundId, mediaUploadSessionId, donateTargetId, bankAccountTransactionId };
}

/** What a post shows of a page that it links to, as far as the page tells. */
const LinkMetadata = s.object({ title: text, image: text, description: text });
export type LinkMetadata = s.Infer<typeof LinkMetadata>;

/** Who creates or edits a post tells when it fails. */
export const PostClient = {
  createPost: (request: CreatePostRequest, subType?: PostSubType) =>
    http.post("/api/frontend/post", {
      query: subType && { subType },
      body: complete(request),
      answer: PostInfo,
    }),

  getPost: (postId: string) => http.get(path`/api/frontend/post/${postId}`, { answer: PostInfo }),

  editPost(postId: string, edit: Given<EditPostRequest>): Promise<PostInfo> {
    const body = async () => {
      const { removeMediaIds = null, mediaUpdates = null, ...request } = await edit();
      return { ...complete(request), removeMediaIds, mediaUpdates };
    };
    return http.put(path`/api/frontend/post/${postId}`, { body, answer: PostInfo });
  },

  /** Reads a post that was just edited. */
  getPostById: (postId: string) =>
    http.get(path`/api/frontend/post/${postId}`, { query: { checkParam: true }, answer: PostInfo }),

  deletePost: (postId: string) => http.delete(path`/api/frontend/post/${postId}`),

  getLinkMetadata: (link: string) =>
    http.post("/api/frontend/post/get-link-metadata", {
      body: { link },
      answer: LinkMetadata,
      again: true,
      isChange: false,
    }),

  loadListPostBackground: () => http.get("/api/frontend/post/background", { answer: s.listOf(PostBackground) }),

  like: (postId: string) => http.put(path`/api/frontend/post/${postId}/like`),

  unlike: (postId: string) => http.put(path`/api/frontend/post/${postId}/unlike`),

  reportPost: (postId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/post/${postId}/report`, { body: report }),

  reportUser: (userId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/user/${userId}/report`, { body: report }),

  savePost: (id: string, saving: Saving) =>
    http.post(path`/api/frontend/activity-save/${id}/save`, { query: { ...saving }, again: true }),

  unSavePost: (id: string, saving: Saving) =>
    http.delete(path`/api/frontend/activity-save/${id}/unsave`, { query: { ...saving } }),
};
