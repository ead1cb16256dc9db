/*
 * Keeps the typed text in its own state so that the field follows the typing at once, while the
 * search itself goes through a debouncer.
 */
import { useState, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { Debouncer } from "../../core/timing/pace.ts";
import { SearchField } from "../../widgets/fields/SearchField.tsx";
import type { SituationList } from "./SituationList.ts";

/** Searches a list of situations while one types. */
export function SituationSearchField({ list }: { list: SituationList }): ReactNode {
  // Starts from the list's keyword, so a field mounted again shows the search already in force.
  const [keyword, setKeyword] = useState(list.keyword);
  // Made once by the lazy initializer, because a debouncer made anew on each render couldn't hold
  // back the previous call.
  const [debouncer] = useState(() => new Debouncer());
  const type = (typed = "") => {
    setKeyword(typed);
    debouncer.run(() => list.search(typed));
  };
  return (
    <div className="shrink-0 px-4 py-3">
      <SearchField
        keyword={keyword}
        onChangeKeyword={type}
        hintText={t("situation.hint-tf-search-situation")}
        maxLength={100}
      />
    </div>
  );
}
