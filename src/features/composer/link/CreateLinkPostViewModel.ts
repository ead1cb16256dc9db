import type { Link } from "../../../core/records/media.ts";
import { PostClient } from "../../feed/PostClient.ts";
import type { PostInfo } from "../../feed/records.ts";
import { signOfWords } from "../../things/makeOnce.ts";
import { FormWithAttachments } from "../attaching/FormWithAttachments.ts";
import { createOnce, editFirst, publishPost, savePost, type CreateOnce } from "../publishing.ts";

interface LinkPost {
  readonly content?: string;
  readonly link: Link;
}

/** A page of the web that somebody passes on, with a few words. */
export class CreateLinkPostViewModel extends FormWithAttachments<LinkPost> {
  private readonly post: PostInfo | undefined;
  private readonly createOnce: CreateOnce<"post">;

  /** Without a post it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(post?: PostInfo, begun?: CreateLinkPostViewModel) {
    const initial = { ...(post?.content && { content: post.content }), ...(post?.link && { link: post.link }) };
    super({ initial }, post, begun);
    this.post = post;
    this.createOnce = begun?.createOnce ?? createOnce("post");
  }

  /** Whether something would be lost by leaving. */
  override get isChanged(): boolean {
    return super.isChanged || this.attachments.isCampaignChanged;
  }

  /** True once the server has the post. It says something only with its link. */
  async save(): Promise<boolean> {
    return this.state.values.link !== undefined && (await this.submit((values) => this.send(values))) === true;
  }

  private send({ content, link }: LinkPost): Promise<boolean> {
    if (this.post)
      return savePost(this.post, this.attachments, (newest) => {
        const said = this.prefill({ content: newest.content ?? "", ...(newest.link && { link: newest.link }) });
        return { type: "LINK", content: said.content, link: said.link.url };
      });
    const request = { type: "LINK", content, link: link.url, ...this.attachments.ids };
    return publishPost(this.attachments, () =>
      this.createOnce(() => PostClient.createPost(request), {
        signOf: (post) =>
          signOfWords([
            [link.url, post.link?.url],
            [content, post.content],
          ]),
        says: request,
        edit: (made, sent) => () => editFirst(made, sent, request),
      }),
    );
  }
}
