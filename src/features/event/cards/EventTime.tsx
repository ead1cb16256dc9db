import type { ReactNode } from "react";
import { eventStage, getStatus } from "../../../core/formats/readableDates.ts";
import type { EventModel } from "../records.ts";

/** When an event begins, or that it is going on or over. */
export function EventTime({ event }: { event: EventModel }): ReactNode {
  return (
    <p className={`text-12 ${eventStage(event) === "ongoing" ? "text-primary" : "text-[#525252]"}`}>
      {getStatus(event)}
    </p>
  );
}
