import { readAsAddress } from "../../../core/files.ts";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { photoUrl } from "../../../core/records/media.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage, showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { Attachments } from "../../composer/attaching/Attachments.ts";
import { showPublished } from "../../composer/publishing.ts";
import { whenGone } from "../../feed/gone.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { placeOf, type Place } from "../../map/Place.ts";
import type { CategorySituation } from "../../situation/records.ts";
import { EventClient } from "../EventClient.ts";
import type { EventModel } from "../records.ts";

interface EventValues {
  /** A new cover, already cut. */
  readonly cover?: File;
  readonly name: string;
  readonly startTime: Date;
  /** The form asks for an end. */
  readonly hasEndTime?: boolean;
  readonly endTime?: Date | undefined;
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
    hasEndTime: !!endTime,
    endTime: timeOf(endTime),
    ...(category && { category }),
    place: placeOf(event),
    story: content ?? "",
  };
}

/** An event that its organiser makes or changes. */
export class CreateEventViewModel {
  readonly form: Form<EventValues>;
  readonly attachments: Attachments;
  private readonly event: EventModel | undefined;

  /** Without an event it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(event?: EventModel, begun?: CreateEventViewModel) {
    this.event = event;
    this.attachments = new Attachments(event, begun?.attachments);
    this.form = new Form<EventValues>({
      initial: event && valuesOf(event),
      checks: ({ cover, name, startTime, hasEndTime = false, endTime, category, place, story }) => [
        ["cover", !cover && !event, t("donation.banner-required")],
        ["name", isNullOrEmpty(name), t("post.event-name-must-not-be-null")],
        ["startTime", !startTime, t("post.start-time-must-not-be-null")],
        ["startTime", !!startTime && startTime < new Date(), t("event.event-invalid-start-time")],
        ["endTime", hasEndTime && !endTime, t("event.event-time-end-error")],
        [
          "endTime",
          hasEndTime && !!startTime && !!endTime && endTime < startTime,
          t("event.end-time-event-must-before-start-time"),
        ],
        ["category", !category, t("event.event-category-error")],
        ["place", !place?.label, t("event.event-address-error")],
        ["story", isNullOrEmpty(story), t("post.story-must-not-be-null")],
      ],
      tellsAll: true,
    });
    if (begun) this.form.change(begun.form.edits);
  }

  dispose(): void {
    this.form.dispose();
    this.attachments.dispose();
  }

  /** Where the cover is that the server has. */
  get coverUrl(): string | undefined {
    const photo = this.event?.photo;
    return photo ? photoUrl(photo, 390, 273) : undefined;
  }

  /**
   * Whether leaving needs a question. In a new one, a text that was typed and erased counts as well, but no category or
   * address, which are chosen again in no time.
   */
  get isChanged(): boolean {
    const { cover, name, startTime, endTime, story } = this.form.state.values;
    const isFormChanged = this.event
      ? this.form.isChanged
      : [cover, name, startTime, endTime, story].some((value) => value !== undefined);
    return isFormChanged || this.attachments.isCampaignChanged;
  }

  readonly clickAddEndTime = (): void => this.form.change({ hasEndTime: true });

  readonly clickRemoveEndTime = (): void => this.form.change({ hasEndTime: false, endTime: undefined });

  /** Gives the event once the server has it. What is wrong, the user then knows. */
  save(): Promise<EventModel | undefined> {
    return this.form.submit((values) => (this.event ? this.edit(this.event, values) : this.create(values)));
  }

  private readonly refusals: Refusals = {
    "name-used": () => showErrorMessage(t("post.event-used")),
    "invalid-start-time": () => this.form.refuse("startTime", t("event.event-invalid-start-time")),
  };

  private async create(values: EventValues): Promise<EventModel | undefined> {
    const create = async () =>
      EventClient.createEvent({ ...this.request(values), photoBase64: await readAsAddress(values.cover!) });
    const created = await attempt(create, this.refusals);
    if (!created) return undefined;
    showPublished({ kind: "event", record: created });
    showSuccessMessage(t("post.create-new-event-success"));
    return created;
  }

  private async edit(event: EventModel, values: EventValues): Promise<EventModel | undefined> {
    const { cover } = values;
    const save = async () => {
      const photoBase64 = cover && (await readAsAddress(cover));
      const saved = await EventClient.updateEvent(event.id, {
        ...this.request(values),
        ...(photoBase64 && { photoBase64 }),
      });
      // It is saved now, whether or not it can be read again.
      return EventClient.eventDetail(event.id).catch(() => saved);
    };
    const edited = await attempt(save, { ...whenGone({ kind: "event", record: event }), ...this.refusals });
    if (!edited) return undefined;
    homeFeedViewModelProvider.read().updateFeed({ kind: "event", record: edited });
    showSuccessMessage(t("post.edit-event-success"));
    return edited;
  }

  private request({ name, startTime, endTime, category, place, story }: EventValues) {
    return {
      name,
      content: story,
      startTime: timeText(startTime),
      endTime: endTime && timeText(endTime),
      categoryId: category.id ?? undefined,
      address: place.label,
      place,
      ...this.attachments.ids,
    };
  }
}
