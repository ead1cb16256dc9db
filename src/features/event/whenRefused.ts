import { t } from "../../core/texts.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { whenGone } from "../things/gone.ts";
import type { EventModel } from "./records.ts";

/** What to say when the server refuses to do something with an event. */
export const whenRefused = (event: EventModel): Refusals => ({
  ...whenGone({ kind: "event", record: event }),
  others: () => showErrorMessage(t("event.delete-event-error")),
});
