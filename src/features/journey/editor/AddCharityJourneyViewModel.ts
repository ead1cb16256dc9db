import { formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt, isDone, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { placeOf, type Place } from "../../map/Place.ts";
import { removeFeedObject } from "../../things/feedObjects.ts";
import { whenGone } from "../../things/gone.ts";
import { makeOnce, signOfWords, type MakeOnce } from "../../things/makeOnce.ts";
import { CharityJourneyClient } from "../CharityJourneyClient.ts";
import { journeys } from "../journeys.ts";
import { loadJourney } from "../loadJourney.ts";
import type { CharityJourneyModel } from "../records.ts";

interface StopValues {
  /** A new picture, already cut. One that exists already stays without it. */
  readonly thumbnail?: File;
  readonly startDate?: Date;
  readonly title: string;
  readonly place?: Place;
  readonly description?: string;
}

const valuesOf = (journey: CharityJourneyModel): Partial<StopValues> => ({
  title: journey.title ?? "",
  description: journey.description ?? "",
  place: placeOf(journey),
  ...(journey.startDate && { startDate: formatServerDate(journey.startDate) }),
});

const REFUSALS: Refusals = {
  lat_and_lng_is_unique: () => {
    showGeneralDialog({
      newStyle: true,
      title: t("journey.duplicate-journey-title"),
      message: t("journey.duplicate-journey-message"),
      okText: t("base.agree"),
    });
  },
};

/** A stop of a campaign's journey: a new one, or one whose picture and words its owner changes. */
export class AddCharityJourneyViewModel {
  readonly form: Form<StopValues>;
  private readonly donateTargetId: string;
  private readonly journey: CharityJourneyModel | undefined;
  private readonly addOnce: MakeOnce<CharityJourneyModel>;

  /** Without a stop it makes a new one. It goes on with what its owner had to leave, if that is given. */
  constructor(donateTargetId: string, journey?: CharityJourneyModel, begun?: AddCharityJourneyViewModel) {
    this.donateTargetId = donateTargetId;
    this.journey = journey;
    this.addOnce = begun?.addOnce ?? makeOnce(() => journeys.ids);
    const isNew = !journey;
    this.form = new Form<StopValues>({
      initial: journey && valuesOf(journey),
      checks: ({ thumbnail, startDate, title, place }) => [
        ["thumbnail", isNew && !thumbnail, t("donation.banner-required")],
        ["startDate", isNew && !startDate, t("post.milestone-time-must-not-be-null")],
        ["title", isNullOrEmpty(title), t("situation.required-tf", t("base.title").toLowerCase())],
        ["place", isNew && isNullOrEmpty(place?.label), t("post.please-select-address")],
      ],
      tellsAll: true,
    });
    if (begun) this.form.change(begun.form.edits);
  }

  dispose(): void {
    this.form.dispose();
  }

  /** Gives the stop as the server has it now. Nothing when something is wrong, which the user then knows. */
  save(): Promise<CharityJourneyModel | undefined> {
    const { journey, donateTargetId } = this;
    const refusals = {
      ...REFUSALS,
      ...whenGone({ kind: "donateTarget", record: { id: donateTargetId } }),
      ...(journey && whenGone({ kind: "journey", record: journey })),
    };
    return this.form.submit(async (values) => {
      const saved = await attempt(
        () => (journey ? this.update(journey, values.thumbnail) : this.create(values)),
        refusals,
        t(journey ? "journey.update-journey-failure" : "journey.create-journey-failure"),
      );
      if (!saved) return undefined;
      this.form.settle();
      showToastSuccessMessage(t(journey ? "journey.update-journey-success" : "journey.create-journey-success"));
      return saved;
    });
  }

  private async create(values: StopValues): Promise<CharityJourneyModel | undefined> {
    const { donateTargetId } = this;
    const { thumbnail, startDate, title, place, description = "" } = values;
    const stop = { donateTargetId, title, description, thumbnail: thumbnail!, startDate: startDate!, place: place! };
    const created = await this.addOnce(() => CharityJourneyClient.addJourney(stop), {
      newest: async () => (await loadJourney(donateTargetId)).list,
      read: CharityJourneyClient.detail,
      signOf: (other) =>
        signOfWords(
          [
            [title, other.title],
            [stop.place.label, other.address],
          ],
          [
            [stop.startDate, other.startDate],
            [description, other.description],
          ],
        ),
      explainedBy: ["lat_and_lng_is_unique"],
      look: () => void openDonateTargetDetail({ donateTargetId }),
      says: stop,
      // A stop keeps its place and its day.
      edit: (made, sent) => {
        if (stop.place !== sent.place || stop.startDate !== sent.startDate) return undefined;
        return () => {
          this.form.settleAs({ title: sent.title, description: sent.description });
          return this.update(made, thumbnail === sent.thumbnail ? undefined : thumbnail);
        };
      },
    });
    if (!created) return undefined;
    journeys.keepChanged(created);
    donateTargetChange.broadcast({ donateTargetId, part: "journeys", created });
    return created;
  }

  private async update({ id }: CharityJourneyModel, thumbnail: File | undefined): Promise<CharityJourneyModel> {
    const { donateTargetId } = this;
    const updated = await CharityJourneyClient.updateJourney(id, async () => {
      const newest = valuesOf(await CharityJourneyClient.detail(id));
      const { title, description = "" } = this.form.prefill(newest);
      return { donateTargetId, title, description, thumbnail };
    });
    // It is saved now, whether or not it can be read again.
    const newest = await CharityJourneyClient.detail(id).catch(() => updated);
    journeys.keepChanged(newest);
    return newest;
  }
}

/** Has the server delete a stop, which then leaves everything that shows it. */
async function removeStop(record: CharityJourneyModel): Promise<void> {
  const stop = { kind: "journey", record } as const;
  await CharityJourneyClient.deleteJourney(record.id);
  removeFeedObject(stop);
}

/** The same for its owner, who has been asked whether they are sure. False when that failed, which the user is told. */
export async function deleteJourney(journey: CharityJourneyModel, donateTargetId: string): Promise<boolean> {
  if (!(await isDone([removeStop, journey], {}, t("journey.delete-journey-failure")))) return false;
  donateTargetChange.broadcast({ donateTargetId, part: "journeys" });
  showToastSuccessMessage(t("journey.delete-journey-success"));
  return true;
}
