import { http, path, type Given } from "../../core/server/http.ts";
import { Comment, ListComment } from "./records.ts";
import type { CommentForFeedType, ThreadOwner } from "./routes.ts";

const API = "/api/frontend/comment";

/** The key under which an owner's id is sent. */
const KEYS = {
  POST: "postId",
  TARGET: "donateTargetId",
  EVENT: "eventId",
  MILESTONE: "milestoneId",
  SITUATION: "circumstanceId",
} as const satisfies Record<CommentForFeedType, string>;

const NOBODY = { postId: null, milestoneId: null, eventId: null, donateTargetId: null };

/** Which way to go on from a row that is there: to older ones by the last, to newer ones by the first. */
export type Onwards = { readonly nextPageId: string } | { readonly backPageId: string };

/** What somebody says: its picture, as an address that holds it, or both. */
export interface Words {
  readonly comment: string | null;
  readonly photoBase64: string | null;
}

export interface EditedWords extends Words {
  readonly comment: string;
  readonly isChangePhoto: boolean;
}

export const CommentClient = {
  /** The newest comments, or those that go on from a known one. */
  getPostComments: ({ type, id }: ThreadOwner, onwards?: Onwards) =>
    http.get(`${API}/V1`, {
      query: {
        pageSize: 20,
        [KEYS[type]]: id,
        ...onwards,
        ...(onwards && { loadMoreParent: "nextPageId" in onwards }),
      },
      answer: ListComment,
    }),

  /** The comments from a known one on, or from the one that it answers. */
  getCommentsFrom: ({ type, id }: ThreadOwner, currentCommentId: string, parentId?: string) =>
    http.get(`${API}/V1`, {
      query: { pageSize: 20, ...(parentId ? { parentId } : { [KEYS[type]]: id }), currentCommentId },
      answer: ListComment,
    }),

  /** Replies to a comment: the newest, or those that go on from a known one. */
  getMoreReplyComment: (parentId: string, onwards?: Onwards) =>
    http.get(`${API}/V1`, {
      query: {
        pageSize: 20,
        parentId,
        ...onwards,
        ...(onwards && { loadMoreChild: "nextPageId" in onwards }),
      },
      answer: ListComment,
    }),

  /** Whoever writes a comment or reply, or changes one, tells when that fails. */
  commentPost: ({ type, id }: ThreadOwner, words: Words) =>
    http.post(API, {
      body: { ...words, ...NOBODY, circumstanceId: null, [KEYS[type]]: id },
      answer: Comment,
    }),

  replyComment: (parentId: string, words: Words) => http.post(API, { body: { ...words, parentId }, answer: Comment }),

  /** Comments on situations are known by their own id alone. */
  editCommentPost: ({ type, id }: ThreadOwner, commentId: string, edit: Given<EditedWords>) =>
    http.put(path`/api/frontend/comment/${commentId}`, {
      body: async () => ({ ...NOBODY, ...(type !== "SITUATION" && { [KEYS[type]]: id }), ...(await edit()) }),
      answer: Comment,
    }),

  deleteCommentPost: (commentId: string) => http.delete(path`/api/frontend/comment/${commentId}`),

  likeComment: (commentId: string) => http.put(path`/api/frontend/comment/${commentId}/like`),

  unlikeComment: (commentId: string) => http.put(path`/api/frontend/comment/${commentId}/unlike`),

  reportCommentPost: (commentId: string, reasonCode: string, reasonMessage: string) =>
    http.put(path`/api/frontend/comment/${commentId}/report`, { body: { reasonCode, reasonMessage }, again: false }),
};
