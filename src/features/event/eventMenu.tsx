import IconEdit from "~icons/tabler/pencil";
import IconDelete from "~icons/tabler/trash";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { ask } from "../../widgets/dialogs/dialogs.tsx";
import { showSuccessMessage } from "../../widgets/dialogs/messages.tsx";
import { chooseFromSheet, type SheetChoice } from "../../widgets/sheets/chooseFromSheet.tsx";
import { removeFeedObject } from "../things/feedObjects.ts";
import { EventClient } from "./EventClient.ts";
import type { EventModel } from "./records.ts";
import { openCreateEvent } from "./routes.ts";
import { whenRefused } from "./whenRefused.ts";

type Choice = "edit" | "delete";

const choices = (): SheetChoice<Choice>[] => [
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

const confirmDelete = ({ name }: EventModel): Promise<boolean> =>
  ask({
    newStyle: true,
    title: t("event.delete-post-confirm-title"),
    messageWidget: (
      <p className="text-13 text-grey">
        {t("event.text-confirm-delete-event-1")}
        <b>"{name}"</b>
        {t("event.text-confirm-delete-event-2")}
      </p>
    ),
    okText: t("base.delete"),
    cancelText: t("base.cancel"),
  });

async function deleteEvent(event: EventModel): Promise<void> {
  if (!(await isDone([EventClient.delete, event.id], whenRefused(event)))) return;
  removeFeedObject({ kind: "event", record: event });
  showSuccessMessage(t("event.delete-event-complete"));
}

/** The edit button of an own event: offers to edit or delete it. */
export async function clickEditEvent(event: EventModel): Promise<void> {
  if (checkRequireLogin()) return;
  const choice = await chooseFromSheet({ name: t("event.edit-event"), data: choices() });
  if (choice === "edit") void openCreateEvent({ eventId: event.id });
  if (choice === "delete" && (await confirmDelete(event))) await deleteEvent(event);
}
