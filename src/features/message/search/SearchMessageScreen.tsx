import { useCallback, useEffect, useRef, useState, type ReactNode, type Ref } from "react";
import IconClose from "~icons/tabler/x";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { closeKeyboard } from "../../../widgets/fields/closeKeyboard.ts";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import type { MessageDetail, MessageModel } from "../records.ts";
import { ItemMessage } from "../rows/ItemMessage.tsx";
import { SearchMessageViewModel } from "./SearchMessageViewModel.ts";

/** So many recent searches show. */
const SHOWN = 5;

interface ModelProps {
  readonly model: SearchMessageViewModel;
}

interface RecentProps extends ModelProps {
  readonly ref: Ref<HTMLDivElement>;
  /** The keyboard's focus has gone on from them. */
  readonly onLeave: () => void;
}

/** What was looked for before. A tap leaves the focus in the field, without which the panel would be gone by then. */
function RecentSearches({ model, ref, onLeave }: RecentProps): ReactNode {
  const histories = useViewState(model, (state) => state.histories);
  return (
    // The buttons in it take the taps.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <div
      ref={ref}
      onMouseDown={(event) => event.preventDefault()}
      onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && onLeave()}
      className="absolute inset-0 z-10 overflow-y-auto bg-white px-4 pt-4"
    >
      <h2 className="text-display-medium text-14">{t("message.recent-search-result")}</h2>
      <ul>
        {histories.slice(0, SHOWN).map((text) => (
          <li key={text} className="flex h-14 items-center">
            <button
              type="button"
              onClick={() => model.clickItemHistory(text)}
              className="h-full min-w-0 grow truncate text-left text-14 text-ink"
            >
              <bdi>{text}</bdi>
            </button>
            <button
              type="button"
              aria-label={`${t("base.delete")}: ${text}`}
              onClick={() => model.deleteItemHistory(text)}
              className="-mr-3 flex size-11 shrink-0 items-center justify-center text-grey"
            >
              <IconClose className="size-5" />
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
}

interface FoundProps<Item> extends ModelProps {
  readonly list: PagedList<Item, number>;
  readonly onTap: (item: Item) => void;
  readonly draw: (item: Item, keyword: string) => ReactNode;
}

function FoundRow({ model, draw, onTap }: ModelProps & { draw: (keyword: string) => ReactNode; onTap: () => void }) {
  const keyword = useViewState(model, (state) => state.contentSearch);
  return (
    <button type="button" onClick={onTap} className="block w-full px-4 py-3 active:bg-fill">
      {draw(keyword)}
    </button>
  );
}

/** One tab: nothing until something is looked for. */
function Found<Item>({ model, list, onTap, draw }: FoundProps<Item>): ReactNode {
  const isSearching = useViewState(model, ({ keyword }) => keyword !== "");
  const drawRow = useCallback(
    (item: Item) => <FoundRow model={model} onTap={() => onTap(item)} draw={(keyword) => draw(item, keyword)} />,
    [model, onTap, draw],
  );
  if (!isSearching) return null;
  return (
    <PagedListView list={list} itemSize={64} lastWords={<div className="h-4 pb-safe" />} empty={<NothingFound />}>
      {drawRow}
    </PagedListView>
  );
}

const drawPerson = ({ user }: MessageModel, keyword: string) => <ItemMessage user={user} highLightUser={keyword} />;
const drawMessage = (message: MessageDetail, keyword: string) => (
  <ItemMessage user={message.user} message={message} highLightMessage={keyword} />
);

/** Finds people one has talked to, and what was written. */
export default function SearchMessageScreen(): ReactNode {
  const model = useOwnViewModel(() => new SearchMessageViewModel());
  const contentSearch = useViewState(model, (state) => state.contentSearch);
  const hasHistory = useViewState(model, ({ histories }) => histories.length > 0);
  const [hasFocus, setFocus] = useState(false);
  const field = useRef<HTMLElement>(null);
  const recent = useRef<HTMLDivElement>(null);
  const showsHistory = hasFocus && hasHistory && contentSearch.trim() === "";
  useEffect(() => model.listen(), [model]);
  const openPerson = useCallback((room: MessageModel) => model.clickUserMessage(room), [model]);
  const openMessage = useCallback((message: MessageDetail) => model.clickMessage(message), [model]);
  return (
    <>
      <MAppBar title={t("message.message")} />
      <div
        className="shrink-0 px-4 pt-2 pb-3"
        onFocus={() => setFocus(true)}
        onBlur={({ relatedTarget }) => setFocus(recent.current?.contains(relatedTarget) ?? false)}
      >
        <SearchField
          keyword={contentSearch}
          onChangeKeyword={(text) => {
            model.onChangeKeyword(text);
            if (text === undefined) field.current?.focus(); // for the next search, or one of the recent ones
          }}
          onFieldSubmitted={(text) => model.onFieldSubmitted(text)}
          maxLength={100}
          autofocus
          focusNode={field}
        />
      </div>
      <div className="relative flex min-h-0 grow flex-col">
        {showsHistory && <RecentSearches model={model} ref={recent} onLeave={() => setFocus(false)} />}
        {/* The keyboard has its own key to go away. */}
        {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions */}
        <div onClick={closeKeyboard} className="flex min-h-0 grow flex-col">
          <TabPages titles={[t("message.search-user"), t("message.search-content")]}>
            <Found model={model} list={model.people} onTap={openPerson} draw={drawPerson} />
            <Found model={model} list={model.messages} onTap={openMessage} draw={drawMessage} />
          </TabPages>
        </div>
      </div>
    </>
  );
}
