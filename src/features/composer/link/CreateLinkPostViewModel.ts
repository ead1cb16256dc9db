import type { Link } from "../../../core/records/media.ts";
import { Form } from "../../../core/state/Form.ts";
import { PostClient } from "../../feed/PostClient.ts";
import type { PostInfo } from "../../feed/records.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { publishPost, savePost } from "../publishing.ts";

interface LinkPost {
  readonly content?: string;
  readonly link: Link;
}

/** A page of the web that somebody passes on, with a few words. */
export class CreateLinkPostViewModel {
  readonly form: Form<LinkPost>;
  readonly attachments: Attachments;
  private readonly post: PostInfo | undefined;

  /** Without a post it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(post?: PostInfo, begun?: CreateLinkPostViewModel) {
    this.post = post;
    this.attachments = new Attachments(post, begun?.attachments);
    this.form = new Form<LinkPost>({
      initial: { ...(post?.content && { content: post.content }), ...(post?.link && { link: post.link }) },
    });
    if (begun) this.form.change(begun.form.edits);
  }

  dispose(): void {
    this.form.dispose();
    this.attachments.dispose();
  }

  /** Whether something would be lost by leaving. */
  get isChanged(): boolean {
    return this.form.isChanged || this.attachments.isCampaignChanged;
  }

  /** True once the server has the post. It says something only with its link. */
  async save(): Promise<boolean> {
    const { content, link } = this.form.state.values;
    if (!link) return false;
    const request = { type: "LINK", content, link: link.url, ...this.attachments.ids };
    return this.post ? savePost(this.post, request) : publishPost(() => PostClient.createPost(request));
  }
}
