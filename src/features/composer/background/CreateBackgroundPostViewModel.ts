import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { PostClient } from "../../feed/PostClient.ts";
import type { PostBackground, PostInfo } from "../../feed/records.ts";
import { signOfWords } from "../../things/makeOnce.ts";
import { FormWithAttachments } from "../attaching/FormWithAttachments.ts";
import { createOnce, editFirst, publishPost, savePost, type CreateOnce } from "../publishing.ts";
import { getListPostBackgroundFromCache, loadBackgrounds } from "./backgrounds.ts";

interface BackgroundPost {
  readonly content: string;
  readonly background?: PostBackground;
}

const requestOf = ({ content, background }: Partial<BackgroundPost>) => ({
  type: "BACKGROUND",
  content,
  backgroundId: background?.id,
});

/** A few words on a picture. */
export class CreateBackgroundPostViewModel extends FormWithAttachments<BackgroundPost> {
  /** What there is to choose from: at first as the device has kept it. */
  readonly backgrounds: Loaded<readonly PostBackground[]>;
  private readonly post: PostInfo | undefined;
  private readonly createOnce: CreateOnce<"post">;

  /** Without a post it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(post?: PostInfo, begun?: CreateBackgroundPostViewModel) {
    const known = getListPostBackgroundFromCache();
    const background = post ? post.background : known?.[0];
    super({ initial: { content: post?.content ?? "", ...(background && { background }) } }, post, begun);
    this.post = post;
    this.createOnce = begun?.createOnce ?? createOnce("post");
    this.backgrounds = new Loaded(async () => {
      const list = await loadBackgrounds();
      // The server takes none that it no longer offers.
      const isOffered = list.some(({ id }) => id === this.state.values.background?.id);
      if (!post && list[0] && !isOffered) this.write({ background: list[0] });
      return list;
    }, known);
  }

  override dispose(): void {
    super.dispose();
    this.backgrounds.dispose();
  }

  /** Whether something would be lost by leaving. */
  override get isChanged(): boolean {
    if (!this.post) return this.state.values.content !== "";
    return super.isChanged || this.attachments.isCampaignChanged;
  }

  /** True once the server has the post. */
  async save(): Promise<boolean> {
    if (isNullOrEmpty(this.state.values.content)) {
      showErrorMessage(t("post.content-cannot-empty"));
      return false;
    }
    return (await this.submit(() => this.send())) === true;
  }

  private send(): Promise<boolean> {
    if (this.post)
      return savePost(this.post, this.attachments, ({ content, background }) =>
        requestOf(this.prefill({ content: content ?? "", ...(background && { background }) })),
      );
    const create = async () => {
      // Who writes faster than the pictures arrive gets one all the same.
      if (!this.state.values.background)
        await loadBackgrounds().then(
          ([background]) => background && this.write({ background }),
          () => undefined,
        );
      return PostClient.createPost(this.request);
    };
    const { request } = this;
    return publishPost(this.attachments, () =>
      this.createOnce(create, {
        signOf: ({ type, content, background }) => {
          const chosen = request.backgroundId ?? background?.id;
          return type === "BACKGROUND"
            ? signOfWords([[request.content, content]], [[chosen, background?.id]])
            : undefined;
        },
        says: request,
        edit: (made, sent) => () => editFirst(made, sent, request),
      }),
    );
  }

  private get request() {
    return { ...requestOf(this.state.values), ...this.attachments.ids };
  }
}
