import type { ReactNode, Ref } from "react";
import IconSearch from "~icons/tabler/search";
import { t } from "../../core/texts.ts";
import { ClearButton } from "./ClearButton.tsx";
import { MTextFormField } from "./MTextFormField.tsx";

interface Props {
  readonly keyword: string | undefined;
  /** Gets nothing when the keyword is cleared. */
  readonly onChangeKeyword?: ((keyword: string | undefined) => void) | undefined;
  readonly onFieldSubmitted?: (text: string) => void;
  readonly hintText?: string;
  readonly maxLength?: number;
  readonly autofocus?: boolean;
  readonly focusNode?: Ref<HTMLElement>;
}

/** Where a keyword is typed, with a button that clears it. */
export function SearchField({
  keyword,
  onChangeKeyword,
  onFieldSubmitted,
  hintText = t("base.search"),
  maxLength = 50,
  autofocus = false,
  focusNode,
}: Props): ReactNode {
  return (
    <MTextFormField
      value={keyword}
      onChanged={onChangeKeyword}
      onFieldSubmitted={onFieldSubmitted}
      hintText={hintText}
      maxLength={maxLength}
      textInputAction="search"
      useDefaultHeight={false}
      autofocus={autofocus}
      focusNode={focusNode}
      prefixIcon={<IconSearch className="size-4 text-grey-light" />}
      suffixIcon={keyword && <ClearButton onTap={() => onChangeKeyword?.(undefined)} />}
    />
  );
}
