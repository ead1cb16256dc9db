import type { ReactNode } from "react";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { withScheme } from "../../../core/formats/webAddress.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import type { Link } from "../../../core/records/media.ts";
import { Form, useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { GeneralDialog } from "../../../widgets/dialogs/GeneralDialog.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { PostClient } from "../../feed/PostClient.ts";

const LONGEST_LINK = 2000;

/** What is typed where a link is asked for. */
export class TypedLink extends Form<{ readonly link: string }> {
  constructor(link = "") {
    super({
      initial: { link },
      checks: (typed) => [["link", isNullOrEmpty(typed.link), t("post.link-required")]],
    });
  }

  /** What a post can show of the page. Nothing when that is too little, which the user then reads under the field. */
  async preview(): Promise<Link | undefined> {
    const url = withScheme(this.state.values.link ?? "");
    const refuse = () => this.refuse("link", t("post.invalid-link"));
    const page = await attempt(() => unlessLeft(PostClient.getLinkMetadata(url)), {
      "can-not-preview-link": refuse,
      "invalid-link": refuse,
      "invalid-param": refuse,
    });
    if (!page) return undefined;
    const { title, image } = page;
    if (title && image) return { url, title, photo: image };
    refuse();
    return undefined;
  }
}

function LinkDialog({ typed }: { readonly typed: TypedLink }): ReactNode {
  const route = useRoute<Link>();
  const agree = async () => {
    const link = await typed.submit(() => typed.preview());
    if (link) route.close(link);
  };
  return (
    // The back button closes it, but no tap beside it: this takes them.
    <div className="flex size-full items-center justify-center">
      <GeneralDialog
        title={t("post.input-link-title")}
        messageWidget={
          <MTextFormField
            {...useField(typed, "link")}
            hintText={t("post.input-link-hint")}
            keyboardType="url"
            textInputAction="done"
            onFieldSubmitted={() => void agree()}
            maxLength={LONGEST_LINK}
            maxLines={5}
            minLines={1}
            autofocus
          />
        }
        cancelText={t("base.cancel2")}
        okText={t("base.agree")}
        onOk={agree}
      />
    </div>
  );
}

/** Asks for the address of a page that a post can show. Nothing when the user gives none; `typed` keeps their text. */
export const askForLink = (typed: TypedLink): Promise<Link | undefined> =>
  navigator.open<Link>(<LinkDialog typed={typed} />, { kind: "dialog" }).result;
