import { useState, type ReactNode } from "react";
import IconAdd from "~icons/tabler/plus";
import IconRemove from "~icons/tabler/x";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { CoveredFields } from "../../composer/CoveredFields.tsx";
import { Editor } from "../../composer/Editor.tsx";
import { AddressField } from "../../map/AddressField.tsx";
import { CategoryField } from "../../situation/category/CategoryField.tsx";
import { objectToEdit } from "../../things/loadedObject.ts";
import { confirmCloseEvent } from "../confirmCloseEvent.ts";
import type { EventModel } from "../records.ts";
import { openCreateEvent } from "../routes.ts";
import { CreateEventViewModel } from "./CreateEventViewModel.ts";

const FIFTY_YEARS = 18_250 * 86_400_000;

interface Props {
  readonly model: CreateEventViewModel;
}

/** When it begins, and if its organiser knows, when it ends. */
function Times({ model }: Props): ReactNode {
  const { clickAddEndTime, clickRemoveEndTime } = model;
  const [now] = useState(() => new Date());
  const picker = {
    hintText: "dd/mm/yyyy hh:mm",
    firstDate: now,
    lastDate: new Date(now.getTime() + FIFTY_YEARS),
    hasTime: true,
    showClose: false,
    showRequired: true,
  };
  const startTime = useField(model, "startTime");
  const { value: endTime, ...end } = useField(model, "endTime");
  const hasEndTime = endTime !== undefined;
  const Icon = hasEndTime ? IconRemove : IconAdd;
  return (
    <>
      <MDatePickerField {...picker} {...startTime} labelText={t("post.time-start")} />
      {/* The keyboard goes on from the button to what it has added. */}
      <div className="flex flex-col-reverse gap-4">
        <button
          type="button"
          onClick={hasEndTime ? clickRemoveEndTime : clickAddEndTime}
          className="-my-2 flex min-h-10 items-center gap-2 self-start text-14 font-semibold text-primary"
        >
          <Icon className="size-5" />
          {t(hasEndTime ? "post.remove-end-time" : "post.add-end-time")}
        </button>
        {hasEndTime && (
          <MDatePickerField {...picker} {...end} value={endTime ?? undefined} labelText={t("post.time-end")} />
        )}
      </div>
    </>
  );
}

function Fields({ model }: Props): ReactNode {
  const cover = useField(model, "cover");
  return (
    <CoveredFields
      attachments={model.attachments}
      hasTransaction={false}
      cover={{ ...cover, photo: model.event?.photo }}
    >
      <MTextFormField
        {...useField(model, "name")}
        labelText={t("post.event-name")}
        hintText={t("post.max-255-character")}
        maxLength={255}
        textCapitalization="sentences"
        showRequired
      />
      <Times model={model} />
      <CategoryField
        {...useField(model, "category")}
        title={t("post.select-category")}
        labelText={t("post.category")}
        hintText={t("post.select-purpose")}
        showRequired
      />
      <AddressField
        {...useField(model, "place")}
        labelText={t("post.address")}
        hintText={t("post.enter-address")}
        search={{ title: t("post.select-address"), hintText: t("post.enter-location") }}
        showRequired
      />
      <MTextFormField
        {...useField(model, "story")}
        labelText={t("event.event-detail")}
        hintText={t("post.max-1000-character")}
        maxLength={1000}
        maxLines={5}
        textCapitalization="sentences"
        showRequired
      />
    </CoveredFields>
  );
}

interface BegunProps {
  /** What its author had to leave. */
  readonly begun?: CreateEventViewModel | undefined;
}

function EventEditor({ event, begun }: BegunProps & { readonly event?: EventModel }): ReactNode {
  const model = useOwnViewModel(() => new CreateEventViewModel(event, begun));
  return (
    <Editor
      model={model}
      title={t(event ? "post.edit-event" : "post.create-new-event")}
      action={event && t("post.edit-event-action")}
      confirmClose={event ? confirmCloseUpdate : confirmCloseEvent}
      openAgain={() => openCreateEvent({ ...(event && { eventId: event.id }), begun: model })}
    >
      <Fields model={model} />
    </Editor>
  );
}

/** Where somebody invites to an event, or changes the event of that id. Gives it once it is saved. */
export default function CreateEventScreen({ eventId, begun }: BegunProps & { readonly eventId?: string }): ReactNode {
  if (eventId === undefined) return <EventEditor begun={begun} />;
  return (
    <ToEdit title={t("post.edit-event")} load={() => objectToEdit("event", eventId)}>
      {(event) => <EventEditor event={event} begun={begun} />}
    </ToEdit>
  );
}
