import { t } from "../../core/texts.ts";
import type { Refusals } from "../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { changeThing } from "../things/changeThing.ts";
import type { EventModel } from "./records.ts";

/** Has the server do something with an event. Whether it was done: if not, the user knows. */
export const changeEvent = (event: EventModel, change: () => Promise<unknown>, refusals?: Refusals): Promise<boolean> =>
  changeThing(
    { kind: "event", record: event },
    change,
    () => showErrorMessage(t("event.delete-event-error")),
    refusals,
  );
