/*
 * Draws one conversation of the list in one of two ways. Outside of editing it is a row that opens
 * on a tap and can be swiped to delete; while editing, the same content sits beside a check box.
 * The content comes from the shared record and the mode and pick from the list's view model, so
 * the row keeps no state of its own.
 */
import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CheckBox } from "../../../widgets/fields/CheckBox.tsx";
import { rooms, type MessageModel } from "../records.ts";
import { openDetailMessage } from "../routes.ts";
import { ItemMessage } from "../rows/ItemMessage.tsx";
import { SwipedRow } from "../rows/SwipedRow.tsx";
import { confirmDeleteOne } from "./confirmations.ts";
import type { ListMessageViewModel } from "./ListMessageViewModel.ts";

interface Props {
  readonly model: ListMessageViewModel;
  readonly room: MessageModel;
}

/** A conversation to open, to push aside or to pick. */
export function RoomRow({ model, room }: Props): ReactNode {
  // The record is newer than what the list handed over, for instance after a message was read
  // elsewhere. Without a record, the list's own copy is drawn.
  const { id, user, lastMessage, nbUnread } = useRecord(rooms, room) ?? room;
  const isEditing = useViewState(model, (state) => state.isEditing);
  // Asks for a plain yes or no about this row, not for the whole list of picks.
  const isChecked = useViewState(model, ({ selected }) => selected.includes(id));
  const item = <ItemMessage user={user} message={lastMessage} countsPictures numberOfMessage={nbUnread} />;
  if (isEditing) {
    // There is no way to open or swipe here; the label lets a tap on the content tick the box too.
    return (
      <label className="flex items-center gap-3 px-4 py-3">
        <CheckBox value={isChecked} onChanged={() => model.onCheckedChange(id)} />
        <span className="min-w-0 grow">{item}</span>
      </label>
    );
  }
  // The text for deleting carries the partner's name; without a name it ends after the colon.
  return (
    <SwipedRow
      onTap={() => void openDetailMessage({ userId: user.id, roomId: id })}
      deleteText={`${t("message.delete-message-content")}: ${user.fullname ?? ""}`}
      onDelete={() => void confirmDeleteOne(model, room)}
    >
      {item}
    </SwipedRow>
  );
}
