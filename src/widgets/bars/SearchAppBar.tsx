import type { ComponentProps, ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { SearchField } from "../fields/SearchField.tsx";
import { MAppBar } from "./MAppBar.tsx";

/** The bar of a page that one opens to look for something. */
export function SearchAppBar(search: ComponentProps<typeof SearchField>): ReactNode {
  const field = (
    <div className="pr-4">
      <SearchField {...search} />
    </div>
  );
  return <MAppBar name={search.hintText ?? t("base.search")} titleSpacing={0} titleWidget={field} />;
}
