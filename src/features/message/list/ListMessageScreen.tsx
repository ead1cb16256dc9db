/*
 * Draws the list of conversations with a search field above it and, while editing, a panel of
 * actions below. One view model, owned by the screen, holds the paged list as well as the editing
 * mode and the picks. Rows and panel read it and call back into it, so a tick in a row changes the
 * panel's words. Editing also changes how the list loads and what leaving the screen does.
 */
import { useCallback, useEffect, type ReactNode } from "react";
import IconSearch from "~icons/tabler/search";
import emptyPicture from "../../../assets/images/empty/ic_list_message_empty.svg";
import { useMayLeave } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PickerField } from "../../../widgets/fields/PickerField.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import type { MessageModel } from "../records.ts";
import { openSearchMessage } from "../routes.ts";
import { confirmDeleteAll } from "./confirmations.ts";
import { ListMessageViewModel } from "./ListMessageViewModel.ts";
import { RoomRow } from "./RoomRow.tsx";

/** What can be done with the conversations that are picked, or with all. */
function BottomPanel({ model }: { model: ListMessageViewModel }): ReactNode {
  // Zero picks don't disable the buttons: they then speak of all conversations, just as the
  // model's `concerned` falls back to all that is shown.
  const count = useViewState(model, ({ selected }) => selected.length);
  // Shared by both buttons; the colour is left out, since it is what tells them apart.
  const button = "min-h-10 px-2 text-14 font-semibold";
  return (
    <div className="relative z-10 shrink-0 border-t border-divider bg-white pb-safe motion-safe:animate-sheet-in">
      <div className="flex h-19.5 items-center justify-between px-2">
        <button type="button" onClick={() => void model.clickRead()} className={`text-ink ${button}`}>
          {t(count > 0 ? "message.tick-read" : "message.tick-read-all")}
        </button>
        <button type="button" onClick={() => void confirmDeleteAll(model)} className={`text-primary ${button}`}>
          {count > 0 ? t("message.delete-message", count) : t("message.delete-message-all")}
        </button>
      </div>
    </div>
  );
}

/** While rows are picked, further ones don't come by themselves. */
const nothing = () => false;

/** All conversations of the signed-in user. */
export default function ListMessageScreen(): ReactNode {
  // Passed as a function, so that the hook decides when a model is made, rather than each drawing
  // making one.
  const model = useOwnViewModel(() => new ListMessageViewModel());
  const isEditing = useViewState(model, (state) => state.isEditing);
  // `items` is undefined until something has loaded, which counts as no rows.
  const hasRows = useViewState(model.list, ({ items = [] }) => items.length > 0);
  // `listen` returns the function that ends its subscriptions, and the effect hands it to React as
  // its cleanup. Without that return, a screen that is gone would go on renewing its list.
  useEffect(() => model.listen(), [model]);
  // Leaving while editing only ends the editing, which also drops the picks, and refuses to leave.
  // The next attempt finds `isEditing` false and goes through.
  useMayLeave(() => {
    if (isEditing) model.clickEditOrDone();
    return !isEditing;
  });
  // Stays the same function as long as the model does, so ticking a row or switching the mode
  // doesn't hand the list a new way to draw.
  const drawRoom = useCallback((room: MessageModel) => <RoomRow model={model} room={room} />, [model]);
  // Editing turns off refreshing, and `nothing` replaces the list's usual `linkTo` as long as
  // there are rows. With none there is nothing to pick, so loading stays as it is outside of
  // editing. `nothing` lives outside the component and is thus the same function at each drawing.
  return (
    <>
      <MAppBar
        title={t("message.message")}
        actions={
          <button
            type="button"
            onClick={() => model.clickEditOrDone()}
            className="text-title-small min-h-10 px-4 text-14"
          >
            {t(isEditing ? "message.edit-list-message-done" : "message.edit-list-message")}
          </button>
        }
      />
      <div className="shrink-0 px-4 pt-2 pb-1">
        <PickerField
          value={undefined}
          hintText={t("base.search")}
          onTap={() => void openSearchMessage()}
          useDefaultHeight={false}
          prefixIcon={<IconSearch className="size-4 text-grey-light" />}
        />
      </div>
      <PagedListView
        list={model.list}
        itemSize={74}
        canRefresh={!isEditing}
        linkTo={isEditing && hasRows ? nothing : undefined}
        lastWords={<div className="h-4 pb-safe" />}
        empty={<NoDataWidget image={emptyPicture} text={t("message.list-message-empty")} />}
      >
        {drawRoom}
      </PagedListView>
      {isEditing && <BottomPanel model={model} />}
    </>
  );
}
