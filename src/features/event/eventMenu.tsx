import IconEdit from "~icons/tabler/pencil";
import IconDelete from "~icons/tabler/trash";
import { navigator } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { ListBottomSheet, type ListBottomSheetItemData } from "../../widgets/sheets/ListBottomSheet.tsx";
import { showErrorMessage, showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { handleConfirmDelete } from "../../widgets/dialogs/prompts.tsx";
import { removeFeedObject } from "../feed/feedObjects.ts";
import { EventClient } from "./EventClient.ts";
import type { EventModel } from "./records.ts";
import { openCreateEvent } from "./routes.ts";

type Choice = "edit" | "delete";

const choices = (): ListBottomSheetItemData<Choice>[] => [
  {
    id: "edit",
    title: t("event.edit-event"),
    subtitle: t("event.enable-only-for-upcoming-event"),
    icon: <IconEdit />,
  },
  {
    id: "delete",
    title: t("event.delete-event"),
    subtitle: t("event.event-has-been-deleted-can-not-recover"),
    icon: <IconDelete />,
  },
];

async function deleteEvent(event: EventModel): Promise<void> {
  const refused = () => showErrorMessage(t("event.delete-event-error"));
  if (!(await isDone(() => EventClient.delete(event.id ?? ""), refused))) return;
  removeFeedObject({ kind: "event", record: event });
  showSuccessMessage(t("event.delete-event-complete"));
}

/** The edit button of an own event: offers to edit or delete it. */
export async function clickEditEvent(event: EventModel): Promise<void> {
  if (checkRequireLogin()) return;
  const menu = <ListBottomSheet name={t("event.edit-event")} data={choices()} />;
  const choice = await navigator.open<Choice>(menu, { kind: "sheet" }).result;
  if (choice === "edit") void openCreateEvent({ event });
  if (choice === "delete") handleConfirmDelete(event, () => void deleteEvent(event));
}
