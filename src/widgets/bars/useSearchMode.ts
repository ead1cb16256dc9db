import { useState } from "react";
import { useMayLeave } from "../../core/navigation/navigator.ts";

interface SearchMode {
  readonly isSearching: boolean;
  /** Nothing until something is typed, and again once it is cleared. */
  readonly keyword: string | undefined;
  readonly onChangeKeyword: (keyword: string | undefined) => void;
  readonly onSearchTap: (isSearching: boolean) => void;
}

/**
 * The search of a page's `MAppBar`. Going back, whichever way, first ends the search. Where each tab has one of its own,
 * that of a hidden tab stays as it is.
 */
export function useSearchMode(isShown = true): SearchMode {
  const [isSearching, setSearching] = useState(false);
  const [keyword, onChangeKeyword] = useState<string>();
  const onSearchTap = (searches: boolean) => {
    setSearching(searches);
    onChangeKeyword(undefined);
  };
  useMayLeave(() => {
    const ends = isShown && isSearching;
    if (ends) onSearchTap(false);
    return !ends;
  });
  return { isSearching, keyword, onChangeKeyword, onSearchTap };
}
