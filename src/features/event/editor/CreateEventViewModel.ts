import { readAsAddress } from "../../../core/files.ts";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { FormWithAttachments } from "../../composer/attaching/FormWithAttachments.ts";
import { createOnce, publish, saveChange, type CreateOnce } from "../../composer/publishing.ts";
import { placeOf, type Place } from "../../map/Place.ts";
import type { CategorySituation } from "../../situation/records.ts";
import { signOfWords, type Says } from "../../things/makeOnce.ts";
import { EventClient } from "../EventClient.ts";
import type { EventModel } from "../records.ts";

interface EventValues {
  /** A new cover, already cut. */
  readonly cover?: File;
  readonly name: string;
  readonly startTime: Date;
  /** Absent when the form asks for none, null as long as it is still to be chosen. */
  readonly endTime?: Date | null | undefined;
  readonly category: CategorySituation;
  readonly place: Place;
  readonly story: string;
}

const timeText = (time: Date): string => formatDate(time, "yyyy-MM-dd HH:mm:ss");

const timeOf = (time: string | null | undefined) => (time ? formatServerDate(time) : undefined);

function valuesOf({ name, startTime, endTime, category, content, ...event }: EventModel): Partial<EventValues> {
  const start = timeOf(startTime);
  return {
    name: name ?? "",
    ...(start && { startTime: start }),
    endTime: timeOf(endTime),
    ...(category && { category }),
    place: placeOf(event),
    story: content ?? "",
  };
}

/** An event that its organiser makes or changes. */
export class CreateEventViewModel extends FormWithAttachments<EventValues> {
  readonly event: EventModel | undefined;
  private readonly createOnce: CreateOnce<"event">;

  /** Without an event it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(event?: EventModel, begun?: CreateEventViewModel) {
    super(
      {
        initial: event && valuesOf(event),
        checks: ({ cover, name, startTime, endTime, category, place, story }) => [
          ["cover", !cover && !event, t("donation.banner-required")],
          ["name", isNullOrEmpty(name), t("post.event-name-must-not-be-null")],
          ["startTime", !startTime, t("post.start-time-must-not-be-null")],
          ["startTime", !!startTime && startTime < new Date(), t("event.event-invalid-start-time")],
          ["endTime", endTime === null, t("event.event-time-end-error")],
          [
            "endTime",
            !!startTime && !!endTime && endTime < startTime,
            t("event.end-time-event-must-before-start-time"),
          ],
          ["category", !category, t("event.event-category-error")],
          ["place", !place?.label, t("event.event-address-error")],
          ["story", isNullOrEmpty(story), t("post.story-must-not-be-null")],
        ],
        tellsAll: true,
      },
      event,
      begun,
    );
    this.event = event;
    this.createOnce = begun?.createOnce ?? createOnce("event");
  }

  /**
   * Whether leaving needs a question. In a new one, a text that was typed and erased counts as well, but no category or
   * address, which are chosen again in no time.
   */
  override get isChanged(): boolean {
    const { cover, name, startTime, endTime, story } = this.state.values;
    const isFormChanged = this.event
      ? super.isChanged
      : [cover, name, startTime, endTime, story].some((value) => value != null);
    return isFormChanged || this.attachments.isCampaignChanged;
  }

  readonly clickAddEndTime = (): void => this.change({ endTime: null });

  readonly clickRemoveEndTime = (): void => this.change({ endTime: undefined });

  /** Gives the event once the server has it. What is wrong, the user then knows. */
  save(): Promise<EventModel | undefined> {
    return this.submit((values) => (this.event ? this.edit(this.event, values) : this.create(values)));
  }

  private readonly refusals: Refusals = {
    "name-used": () => showErrorMessage(t("post.event-used")),
    "invalid-start-time": () => this.refuse("startTime", t("event.event-invalid-start-time")),
    // Another phone may have changed either of them.
    "invalid-end-time": () => this.refuse("endTime", t("event.end-time-event-must-before-start-time")),
  };

  private create(values: EventValues): Promise<EventModel | undefined> {
    const request = async () => ({ ...this.request(values), photoBase64: await readAsAddress(values.cover!) });
    return publish("event", {
      create: () =>
        this.createOnce(async () => EventClient.createEvent(await request()), {
          signOf: ({ name, content, startTime, endTime, address }) =>
            signOfWords(
              [
                [values.name, name],
                [values.story, content],
              ],
              [
                [values.startTime, startTime],
                [values.endTime, endTime],
                [values.place.label, address],
              ],
            ),
          explainedBy: ["name-used"],
          says: { ...values, ...this.attachments.ids },
          edit: (made, sent) => () => {
            this.settleAs(sent);
            return this.sendEdit(made.id, values.cover === sent.cover ? undefined : values.cover, sent);
          },
        }),
      done: t("post.create-new-event-success"),
      refusals: this.refusals,
      attachments: this.attachments,
    });
  }

  private edit(event: EventModel, { cover }: EventValues): Promise<EventModel | undefined> {
    return saveChange("event", event, {
      save: () => this.sendEdit(event.id, cover),
      read: EventClient.eventDetail,
      done: t("post.edit-event-success"),
      refusals: this.refusals,
      attachments: this.attachments,
    });
  }

  /** It may have been `sent` before. */
  private sendEdit(id: string, cover: File | undefined, sent?: Says): Promise<EventModel> {
    const idsWith = this.attachments.idsSince(sent);
    return EventClient.updateEvent(id, async () => {
      const photoBase64 = cover && (await readAsAddress(cover));
      const newest = await EventClient.eventDetail(id);
      return { ...this.request(this.prefill(valuesOf(newest))), ...idsWith(newest), photoBase64 };
    });
  }

  private request({ name, startTime, endTime, category, place, story }: EventValues) {
    return {
      name,
      content: story,
      startTime: timeText(startTime),
      endTime: endTime ? timeText(endTime) : undefined,
      categoryId: category.id ?? undefined,
      address: place.label,
      place,
      ...this.attachments.ids,
    };
  }
}
