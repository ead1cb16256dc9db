import type { ReactNode } from "react";
import IconSearch from "~icons/tabler/search";
import { t } from "../../core/texts.ts";
import { SearchField } from "../fields/SearchField.tsx";
import { BackButton } from "./BackButton.tsx";

interface Props {
  readonly title?: ReactNode;
  /** What screen readers call a page that shows no title. */
  readonly name?: string | undefined;
  /** Stands there when there is no title. */
  readonly titleWidget?: ReactNode;
  readonly titleFontSize?: number;
  /** The room on both sides of the title. */
  readonly titleSpacing?: number;
  readonly centerTitle?: boolean;
  readonly showBack?: boolean;
  readonly backButton?: ReactNode;
  /** On the right, while there is no search. */
  readonly actions?: ReactNode;
  /** A class, in the place of the white. */
  readonly backgroundColor?: string;
  /** A class, in the place of the black. */
  readonly color?: string;
  /** Offers a search, whose state and keyword the screen keeps. */
  readonly enableSearch?: boolean;
  readonly isSearching?: boolean;
  readonly keyword?: string | undefined;
  /** Gets nothing when the keyword is cleared. */
  readonly onChangeKeyword?: (keyword: string | undefined) => void;
  readonly onSearchTap?: (isSearching: boolean) => void;
}

/** The bar on top of a page. */
export function MAppBar({
  title,
  name,
  titleWidget,
  titleFontSize = 14,
  titleSpacing = 16,
  centerTitle = false,
  showBack = true,
  backButton,
  actions,
  backgroundColor = "bg-white",
  color = "text-black",
  enableSearch = false,
  isSearching = false,
  keyword,
  onChangeKeyword,
  onSearchTap,
}: Props): ReactNode {
  const searches = enableSearch && isSearching;
  const columns = centerTitle
    ? "grid-cols-[minmax(max-content,1fr)_minmax(0,auto)_minmax(max-content,1fr)]"
    : "grid-cols-[auto_minmax(0,1fr)_auto]";
  return (
    <header className={`shrink-0 pt-safe ${color} ${backgroundColor}`}>
      {name && <h1 className="sr-only">{name}</h1>}
      <div className={`grid h-14 items-center ${columns}`}>
        <div className="justify-self-start">
          {showBack && (
            <div className="flex min-w-14 justify-center">
              {backButton ?? <BackButton onTap={searches ? () => onSearchTap?.(false) : undefined} />}
            </div>
          )}
        </div>
        {/* Without a way back, it begins where the rows beneath do, however narrow the phone. */}
        <div style={{ paddingInline: showBack ? `min(${titleSpacing}px, 4vw)` : titleSpacing }}>
          {searches ? (
            <SearchField keyword={keyword} onChangeKeyword={onChangeKeyword} maxLength={100} autofocus />
          ) : title === undefined ? (
            titleWidget
          ) : (
            <h1 className="text-display-large truncate" style={{ fontSize: titleFontSize }}>
              {title}
            </h1>
          )}
        </div>
        <div className="flex items-center justify-self-end whitespace-nowrap">
          {!searches && actions}
          {enableSearch && !searches && <SearchButton onTap={() => onSearchTap?.(true)} />}
        </div>
      </div>
    </header>
  );
}

function SearchButton({ onTap }: { onTap: () => void }): ReactNode {
  return (
    <button type="button" aria-label={t("base.search")} onClick={onTap} className="px-4 py-2.5 text-ink">
      <IconSearch className="size-5" />
    </button>
  );
}
