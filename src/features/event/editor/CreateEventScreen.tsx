import { useState, type ReactNode } from "react";
import IconAdd from "~icons/tabler/plus";
import IconRemove from "~icons/tabler/x";
import { useField } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { confirmCloseUpdate } from "../../../widgets/dialogs/confirmClose.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { AttachmentLine } from "../../composer/attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "../../composer/attaching/ButtonAddTarget.tsx";
import { Editor } from "../../composer/Editor.tsx";
import { ToEdit } from "../../composer/ToEdit.tsx";
import { readObject } from "../../feed/loadedObject.ts";
import { AddressField } from "../../map/AddressField.tsx";
import { CoverInput } from "../../media/inputs/CoverInput.tsx";
import { CategoryField } from "../../situation/category/CategoryField.tsx";
import { confirmCloseEvent } from "../confirmCloseEvent.ts";
import { EventClient } from "../EventClient.ts";
import type { EventModel } from "../records.ts";
import { openCreateEvent } from "../routes.ts";
import { CreateEventViewModel } from "./CreateEventViewModel.ts";

const FIFTY_YEARS = 18_250 * 86_400_000;

interface Props {
  readonly model: CreateEventViewModel;
}

/** When it begins, and if its organiser knows, when it ends. */
function Times({ model }: Props): ReactNode {
  const { form, clickAddEndTime, clickRemoveEndTime } = model;
  const { value: hasEndTime } = useField(form, "hasEndTime");
  const [now] = useState(() => new Date());
  const picker = {
    hintText: "dd/mm/yyyy hh:mm",
    dateFormat: "yyyy/MM/dd HH:mm",
    firstDate: now,
    lastDate: new Date(now.getTime() + FIFTY_YEARS),
    hasTime: true,
    showClose: false,
    showRequired: true,
  };
  const startTime = useField(form, "startTime");
  const endTime = useField(form, "endTime");
  const Icon = hasEndTime ? IconRemove : IconAdd;
  return (
    <>
      <MDatePickerField {...picker} {...startTime} labelText={t("post.time-start")} />
      {hasEndTime && <MDatePickerField {...picker} {...endTime} labelText={t("post.time-end")} />}
      <button
        type="button"
        onClick={hasEndTime ? clickRemoveEndTime : clickAddEndTime}
        className="-my-2 flex min-h-10 items-center gap-2 self-start text-14 font-semibold text-primary"
      >
        <Icon className="size-5" />
        {t(hasEndTime ? "post.remove-end-time" : "post.add-end-time")}
      </button>
    </>
  );
}

function Fields({ model }: Props): ReactNode {
  const { form, attachments, coverUrl } = model;
  return (
    <div className="flex min-h-0 grow flex-col gap-3 overflow-y-auto pt-2 pb-8">
      <div className="flex flex-col gap-3 px-4">
        <ButtonAddTarget attachments={attachments} hasTransaction={false} />
        <AttachmentLine attachments={attachments} />
      </div>
      <CoverInput
        {...useField(form, "cover")}
        url={coverUrl}
        buttonText={t("post.chose_cover_image")}
        isRounded={false}
      />
      <div className="flex flex-col gap-4 px-4">
        <MTextFormField
          {...useField(form, "name")}
          labelText={t("post.event-name")}
          hintText={t("post.max-255-character")}
          maxLength={255}
          textCapitalization="sentences"
          showRequired
        />
        <Times model={model} />
        <CategoryField
          {...useField(form, "category")}
          title={t("post.select-category")}
          labelText={t("post.category")}
          hintText={t("post.select-purpose")}
          showRequired
        />
        <AddressField
          {...useField(form, "place")}
          labelText={t("post.address")}
          hintText={t("post.enter-address")}
          search={{ title: t("post.select-address"), hintText: t("post.enter-location") }}
          showRequired
        />
        <MTextFormField
          {...useField(form, "story")}
          labelText={t("event.event-detail")}
          hintText={t("post.max-1000-character")}
          maxLength={1000}
          maxLines={5}
          textCapitalization="sentences"
          showRequired
        />
      </div>
    </div>
  );
}

interface BegunProps {
  /** What its author had to leave. */
  readonly begun?: CreateEventViewModel | undefined;
}

function EventEditor({ event, begun }: BegunProps & { readonly event?: EventModel }): ReactNode {
  const model = useOwnViewModel(() => new CreateEventViewModel(event, begun));
  useGoesOnAfterLogin(() =>
    model.isChanged ? () => openCreateEvent({ ...(event && { eventId: event.id }), begun: model }) : undefined,
  );
  return (
    <Editor
      model={model}
      title={t(event ? "post.edit-event" : "post.create-new-event")}
      action={event && t("post.edit-event-action")}
      confirmClose={event ? confirmCloseUpdate : confirmCloseEvent}
    >
      <Fields model={model} />
    </Editor>
  );
}

/** Where somebody invites to an event, or changes the event of that id. Gives it once it is saved. */
export default function CreateEventScreen({ eventId, begun }: BegunProps & { readonly eventId?: string }): ReactNode {
  if (eventId === undefined) return <EventEditor begun={begun} />;
  return (
    // What a list has brought may be old by now, and saving it would undo what has changed since.
    <ToEdit
      title={t("post.edit-event")}
      load={() => new Loaded(() => readObject("event", eventId, EventClient.eventDetail))}
    >
      {(event) => <EventEditor event={event} begun={begun} />}
    </ToEdit>
  );
}
