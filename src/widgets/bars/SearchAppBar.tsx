import type { ComponentProps, ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { SearchField } from "../fields/SearchField.tsx";
import { MAppBar } from "./MAppBar.tsx";

interface Props extends ComponentProps<typeof SearchField> {
  /** What the page is called, where the field's words don't say it. */
  readonly name?: string;
}

/** The bar of a page that one opens to look for something. */
export function SearchAppBar({ name, ...search }: Props): ReactNode {
  const field = (
    <div className="pr-4">
      <SearchField {...search} />
    </div>
  );
  return <MAppBar name={name ?? search.hintText ?? t("base.search")} titleSpacing={0} titleWidget={field} />;
}
