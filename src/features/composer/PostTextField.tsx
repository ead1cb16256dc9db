import type { ReactNode, Ref } from "react";
import { t } from "../../core/texts.ts";
import { MTextFormField } from "../../widgets/fields/MTextFormField.tsx";

const LONGEST_TEXT = 7000;

interface Props {
  readonly value: string | null | undefined;
  readonly onChanged: (text: string) => void;
  /**
   * So many lines are seen at once. Without a limit, it takes the room that is left, where a tap leads into it. Above a
   * keyboard that leaves none it still has a few lines, and its page scrolls.
   */
  readonly maxLines?: number;
  readonly focusNode?: Ref<HTMLElement>;
}

/** What a post says, which its author begins with. */
export function PostTextField({ maxLines = Infinity, ...bound }: Props): ReactNode {
  const field = (
    <MTextFormField
      {...bound}
      hintText={t("post.post-text-hint")}
      maxLength={LONGEST_TEXT}
      maxLines={maxLines}
      minLines={1}
      textCapitalization="sentences"
      autofocus
      decoration=""
      contentPadding="py-2"
      textInputStyle="text-16 leading-normal text-ink"
    />
  );
  return maxLines === Infinity ? (
    <label className="block shrink-0 grow basis-20 overflow-y-auto">{field}</label>
  ) : (
    field
  );
}
