import { Broadcast } from "../../core/state/Broadcast.ts";
import { editedSince } from "../../core/state/editedSince.ts";
import { t } from "../../core/texts.ts";
import { attempt, type Refusals } from "../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { tellGone } from "../../widgets/dialogs/tellGone.ts";
import { EventClient } from "../event/EventClient.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { PostClient } from "../feed/PostClient.ts";
import type { EditPostRequest, PostInfo } from "../feed/records.ts";
import { increaseNbPost } from "../profile/fullProfile.ts";
import { UserClient } from "../profile/UserClient.ts";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { feedObjectOf, recordsOf, type FeedKind, type FeedObject } from "../things/feedObjects.ts";
import { GONE, whenGone } from "../things/gone.ts";
import { makeOnce, type Says, type Search } from "../things/makeOnce.ts";
import { openUserPage } from "../userPage/routes.ts";
import { idsOf, type Attachments } from "./attaching/Attachments.ts";

interface Published {
  readonly object: FeedObject;
  /** It comes into sight, wherever its author is reading. */
  readonly isScrollOnTop?: boolean | undefined;
}

/** Tells the page of its author, which shows it first, that something was created or shared. */
export const published = new Broadcast<Published>();

/** Shows first, in the feed and on its author's page, what the signed-in user has just created or shared. */
export function showPublished(object: FeedObject, options: Pick<Published, "isScrollOnTop"> = {}): void {
  homeFeedViewModelProvider.read().insertFeed(object, options);
  published.broadcast({ object, ...options });
}

type RecordOf<Kind extends FeedKind> = FeedObject<Kind>["record"];

/** What the signed-in user has published last, of one kind. */
async function ownNewest<Kind extends FeedKind>(kind: Kind): Promise<readonly RecordOf<Kind>[]> {
  const { id } = userLogged() ?? (await UserClient.loadUserProfile());
  const { items } = await UserClient.getUserPost(id)();
  const own = items.flatMap((item) => {
    const object = feedObjectOf(item);
    return object?.kind === kind ? [object.record as RecordOf<Kind>] : [];
  });
  // Cards of events show no story, so the list may leave out what tells one from another.
  return kind === "event"
    ? Promise.all(own.map((event) => EventClient.eventDetail(event.id) as Promise<RecordOf<Kind>>))
    : own;
}

type WrittenKind = "post" | "event" | "milestone";

/** Whether it has the same campaign and transfer. */
const isAbout = ({ donateTarget, bankAccountTransaction }: RecordOf<WrittenKind>, says: Says = {}): boolean =>
  (donateTarget?.id ?? undefined) === says.donateTargetId &&
  (bankAccountTransaction?.id ?? undefined) === says.bankAccountTransactionId;

export type CreateOnce<Kind extends WrittenKind> = <Answer extends RecordOf<Kind> | undefined>(
  create: () => Promise<Answer>,
  editor: Omit<Search<RecordOf<Kind>>, "newest" | "look">,
) => Promise<Answer>;

/**
 * Has something created that its author's page shows, and not once more when only the answer got lost. Each editor keeps
 * one, and hands it on to the next that goes on with the same.
 */
export function createOnce<Kind extends WrittenKind>(kind: Kind): CreateOnce<Kind> {
  const make = makeOnce<RecordOf<Kind>>(() => recordsOf(kind).ids);
  const look = () => void openUserPage({ userId: userLogged()!.id, atPosts: true });
  return (create, editor) => {
    const signOf = (record: RecordOf<Kind>) => {
      const sign = editor.signOf(record);
      return sign === "words" && !isAbout(record, editor.says) ? "looks" : sign;
    };
    return make(create, { newest: () => ownNewest(kind), look, ...editor, signOf });
  };
}

interface Words {
  /** What it is about, as its request names it. */
  readonly attachments: Attachments;
  /** What its author reads once it is done. */
  readonly done: string;
  readonly refusals?: Refusals;
  /** What they read when it fails, unless there is more to say. */
  readonly failed?: string | undefined;
}

interface Creation<Kind extends FeedKind> extends Words {
  /** Gives nothing when it has told the user itself why. */
  readonly create: () => Promise<RecordOf<Kind> | undefined>;
}

/**
 * Has something created, and shows it. Gives nothing when it wasn't: the user has then been told why, and their editor
 * keeps all that they wrote.
 */
export async function publish<Kind extends FeedKind>(
  kind: Kind,
  { create, attachments, done, refusals }: Creation<Kind>,
): Promise<RecordOf<Kind> | undefined> {
  // The one that was sent before, and that its author now edits, may have been deleted meanwhile.
  const record = await attempt(create, { [GONE[kind]]: tellGone, ...attachments.refusals, ...refusals });
  // Its author may have seen it arrive before that was answered, and deleted it.
  if (!record || !recordsOf(kind).latest(record)) return record;
  showPublished({ kind, record } as FeedObject);
  showSuccessMessage(done);
  return record;
}

interface Change<Kind extends FeedKind> extends Words {
  /** Gives nothing when it has told the user itself why. */
  readonly save: () => Promise<RecordOf<Kind> | undefined>;
  readonly read: (id: string) => Promise<RecordOf<Kind>>;
}

/** Saves what something has become, and shows it. Gives nothing when that failed, which the user has been told. */
export async function saveChange<Kind extends FeedKind>(
  kind: Kind,
  record: RecordOf<Kind>,
  { save, read, attachments, done, refusals, failed }: Change<Kind>,
): Promise<RecordOf<Kind> | undefined> {
  const change = async () => {
    const saved = await save();
    // It is saved now, whether or not it can be read again.
    return saved && read(record.id).catch(() => saved);
  };
  const answers = { ...whenGone({ kind, record }), ...attachments.refusals, ...refusals };
  const changed = await attempt(change, answers, failed);
  if (!changed) return undefined;
  homeFeedViewModelProvider.read().updateFeed({ kind, record: changed } as FeedObject);
  showSuccessMessage(done);
  return changed;
}

/** Has a post created, and shows it. False when it wasn't: see `publish`. */
export async function publishPost(
  attachments: Attachments,
  create: () => Promise<PostInfo | undefined>,
): Promise<boolean> {
  const post = await publish("post", { create, attachments, done: t("post.create-new-post-success") });
  if (post) increaseNbPost(post.owner.id);
  return post !== undefined;
}

const saidBy = (post: PostInfo) => ({
  content: post.content ?? undefined,
  backgroundId: post.background?.id,
  link: post.link?.url ?? undefined,
  ...idsOf(post),
});

/** What knows of the edits to one that was sent. */
const editsSince = new WeakMap<Says, ReturnType<typeof editedSince<EditPostRequest>>>();

/**
 * Makes of a post that a first try has published what its author says now. What they haven't changed since stays as it is.
 * `photosWith` tells that of its photos.
 */
export function editFirst(
  { id }: PostInfo,
  sent: Says,
  request: EditPostRequest,
  photosWith?: (newest: PostInfo) => Pick<EditPostRequest, "mediaUpdates">,
): Promise<PostInfo> {
  const { content, backgroundId, link, donateTargetId, bankAccountTransactionId } = sent as Partial<EditPostRequest>;
  const before = { content, backgroundId, link, donateTargetId, bankAccountTransactionId };
  const edited = editsSince.get(sent) ?? editedSince<EditPostRequest>(before);
  editsSince.set(sent, edited);
  const requestWith = edited(request);
  return PostClient.editPost(id, async () => {
    const newest = await PostClient.getPost(id);
    return { ...requestWith(saidBy(newest)), ...photosWith?.(newest) };
  });
}

/**
 * Saves what a post has become, and shows it. `said` gives that with what another phone has changed of the newest one. False
 * when that failed, which the user has been told, maybe by `failed`.
 */
export async function savePost(
  post: PostInfo,
  attachments: Attachments,
  said: (newest: PostInfo) => EditPostRequest,
  { failed }: { readonly failed?: string } = {},
): Promise<boolean> {
  const idsWith = attachments.idsSince();
  const saved = await saveChange("post", post, {
    save: () =>
      PostClient.editPost(post.id, async () => {
        const newest = await PostClient.getPost(post.id);
        return { ...said(newest), ...idsWith(newest) };
      }),
    read: PostClient.getPostById,
    attachments,
    done: t("post.edit-post-success"),
    failed,
  });
  return saved !== undefined;
}
