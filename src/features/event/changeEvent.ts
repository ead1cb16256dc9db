import { t } from "../../core/texts.ts";
import { answerFailure } from "../../widgets/dialogs/attempt.ts";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { isGone, whenGone } from "../feed/gone.ts";
import type { EventModel } from "./records.ts";

/** Has the server do something with an event. Whether it was done: if not, the user knows. */
export async function changeEvent(event: EventModel, change: () => Promise<unknown>): Promise<boolean> {
  try {
    await whileLoading(change);
    return true;
  } catch (failure) {
    const refused = () => showErrorMessage(t("event.delete-event-error"));
    await answerFailure(failure, isGone("event", failure) ? whenGone({ kind: "event", record: event }) : refused);
    return false;
  }
}
