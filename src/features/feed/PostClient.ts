import * as s from "../../core/schema.ts";
import { http, path } from "../../core/http.ts";
import { PostBackground, PostInfo, type EditPostRequest, type ReportPostRequest } from "./records.ts";

/** What is saved, by its own kind, and the kind under which the user's saved things list it. */
interface Saving {
  readonly saveTypeParam: string;
  readonly objectTypeParam: string;
}

export const PostClient = {
  getPost: (postId: string) => http.get(path`/api/frontend/post/${postId}`, { answer: PostInfo }),

  editPost(postId: string, request: EditPostRequest): Promise<PostInfo> {
    const { content = null, type, link = null, backgroundId = null, mediaUploadSessionId = null } = request;
    const { donateTargetId = null, bankAccountTransactionId = null } = request;
    const { removeMediaIds = null, mediaUpdates = null } = request;
    const post = { content, type, link, backgroundId, mediaUploadSessionId, donateTargetId, bankAccountTransactionId };
    return http.put(path`/api/frontend/post/${postId}`, {
      body: { ...post, removeMediaIds, mediaUpdates },
      answer: PostInfo,
    });
  },

  deletePost: (postId: string) => http.delete(path`/api/frontend/post/${postId}`),

  loadListPostBackground: () => http.get("/api/frontend/post/background", { answer: s.listOf(PostBackground) }),

  like: (postId: string) => http.put(path`/api/frontend/post/${postId}/like`),

  unlike: (postId: string) => http.put(path`/api/frontend/post/${postId}/unlike`),

  reportPost: (postId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/post/${postId}/report`, { body: report }),

  reportUser: (userId: string, report: ReportPostRequest) =>
    http.post(path`/api/frontend/user/${userId}/report`, { body: report }),

  savePost: (id: string, saving: Saving) =>
    http.post(path`/api/frontend/activity-save/${id}/save`, { query: { ...saving } }),

  unSavePost: (id: string, saving: Saving) =>
    http.delete(path`/api/frontend/activity-save/${id}/unsave`, { query: { ...saving } }),
};
