import { regexPhoneSituation } from "../../../core/formats/validation.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import type { Media } from "../../../core/records/media.ts";
import { partlySaved } from "../../../core/server/failures.ts";
import { editedSince } from "../../../core/state/editedSince.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { inTurn } from "../../../core/timing/inTurn.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { placeOf, type Place } from "../../map/Place.ts";
import { photosOnce } from "../../media/upload/photosOnce.ts";
import { photosSince, signWithFiles } from "../../media/upload/sentFiles.ts";
import { uploadMediaFile } from "../../media/upload/uploadMedia.ts";
import { makeOnce, signOfWords, type MakeOnce } from "../../things/makeOnce.ts";
import type { CategorySituation } from "../records.ts";
import { openListCreatedSituationByUser } from "../routes.ts";
import { SituationClient } from "../SituationClient.ts";
import { showEditedSituation, showNewSituation } from "../SituationList.ts";
import { situations } from "../situations.ts";
import type { WholeSituation } from "../WholeSituation.ts";
import { ownReports } from "./ownReports.ts";
import { isDuplicate, tellSaveFailure } from "./saveFailures.tsx";

/** What happened, and what shows it. */
export interface DescriptionValues {
  /** A new cover. One that exists already stays without it. */
  readonly thumbnail?: File;
  readonly title: string;
  readonly category: CategorySituation;
  /** The photos besides the cover that the server has, and those that were chosen since. */
  readonly medias?: readonly Media[];
  readonly images?: readonly File[];
}

/** Who needs help, and where. */
export interface InformationValues {
  readonly humanityName: string;
  readonly telephone: string;
  readonly place: Place;
  readonly description: string;
}

type Told = DescriptionValues & InformationValues;

const required = (label: string) => t("situation.required-tf", t(label).toLowerCase());

/** The cover is the first of the photos, which can't be removed. */
const mediasOf = ({ photos }: WholeSituation): Media[] =>
  (photos ?? []).slice(1).map(({ id, url }) => ({
    id,
    type: "PHOTO",
    urls: { small: { url }, medium: { url }, large: { url } },
  }));

const descriptionOf = (situation: WholeSituation): Partial<DescriptionValues> => ({
  title: situation.title ?? "",
  ...(situation.categoryId && { category: { id: situation.categoryId, name: situation.categoryName } }),
});

const informationOf = (situation: WholeSituation): Partial<InformationValues> => ({
  humanityName: situation.humanityName ?? "",
  telephone: situation.telephone ?? "",
  place: placeOf(situation),
  description: situation.description ?? "",
});

const reportOf = ({ title, category, humanityName, telephone, place, description }: Told) => ({
  humanityName,
  address: place.label,
  telephone,
  title,
  description,
  categoryId: category.id ?? "",
  place,
});

/** Sends the photos ahead. Nothing when that failed, which the user knows. */
async function sendPhotos(images: readonly File[] = []): Promise<{ uploadSessionIdPhoto?: string } | undefined> {
  if (images.length === 0) return {};
  const uploadSessionIdPhoto = await uploadMediaFile(images);
  return uploadSessionIdPhoto === undefined ? undefined : { uploadSessionIdPhoto };
}

/** A report of somebody in need, on its two pages: a new one, or one that its reporter edits. */
export class AddSituationViewModel {
  readonly description: Form<DescriptionValues>;
  readonly information: Form<InformationValues>;
  private readonly situation: WholeSituation | undefined;
  private readonly addOnce: MakeOnce<WholeSituation>;
  /** The one that was being changed last, which a first try may have made. */
  private editedId: string | undefined;
  private readonly updateOnce: ReturnType<typeof photosOnce>;
  /** What knows of the edits to a new one that was sent. */
  private edited: ReturnType<typeof editedSince<Told>>;

  /** Goes on with one that its reporter had to leave, if it is given. */
  constructor(situation?: WholeSituation, begun?: AddSituationViewModel) {
    this.situation = situation;
    this.editedId = situation?.id;
    this.addOnce = begun?.addOnce ?? makeOnce(() => situations.ids);
    this.updateOnce = begun?.updateOnce ?? photosOnce();
    this.edited = begun?.edited ?? editedSince<Told>({});
    this.description = new Form<DescriptionValues>({
      initial: situation && { ...descriptionOf(situation), medias: mediasOf(situation) },
      checks: ({ thumbnail, title, category }) => [
        ["thumbnail", !thumbnail && !situation, t("donation.banner-required")],
        ["title", !title, required("situation.title-situation")],
        ["category", !category, t("post.please-select-target-group")],
      ],
      tellsAll: true,
    });
    this.information = new Form<InformationValues>({
      initial: situation && informationOf(situation),
      checks: ({ humanityName, telephone, place, description }) => [
        ["humanityName", !humanityName, required("register.fullname")],
        ["telephone", !telephone, required("update-profile.phone")],
        ["telephone", !regexPhoneSituation.test(telephone ?? ""), t("situation.invalid-phone")],
        ["place", !place?.label, t("post.please-select-address")],
        ["description", !description, required("situation.description-situation")],
      ],
      tellsAll: true,
    });
    if (!begun) return;
    this.description.change(begun.description.edits);
    this.information.change(begun.information.edits);
  }

  /** Whether something would be lost by leaving. */
  get isChanged(): boolean {
    return this.description.isChanged || this.information.isChanged;
  }

  /** Gives the situation as the server has taken it. Nothing when something is wrong, which the user then knows. */
  save(): Promise<WholeSituation | undefined> {
    return this.description.submit((description) =>
      this.information.submit(async (information) => {
        const editor = navigator.topPage;
        try {
          return await whileLoading(() =>
            this.situation
              ? this.update(this.situation, description, (newest) => ({
                  ...this.description.prefill(descriptionOf(newest)),
                  ...this.information.prefill(informationOf(newest)),
                }))
              : this.add({ ...description, ...information }),
          );
        } catch (failure) {
          if (isDuplicate(failure))
            this.information.mark(
              ["humanityName", "telephone", "place"],
              t("situation.message-duplicate-situation-error"),
            );
          void tellSaveFailure(failure, this.editedId, editor);
          return undefined;
        }
      }),
    );
  }

  dispose(): void {
    this.description.dispose();
    this.information.dispose();
  }

  private async add(told: Told): Promise<WholeSituation | undefined> {
    const { thumbnail, images } = told;
    const added = await this.addOnce(
      async () => {
        this.edited = editedSince<Told>(told);
        this.editedId = undefined;
        const photos = await sendPhotos(images);
        return photos && SituationClient.addSituation({ ...reportOf(told), ...photos }, thumbnail!);
      },
      {
        newest: ownReports,
        signOf(other) {
          const sign = signOfWords(
            [
              [told.title, other.title],
              [told.humanityName, other.humanityName],
              [told.telephone, other.telephone],
              [told.place.label, other.address],
            ],
            [[told.description, other.description]],
          );
          return signWithFiles(sign, images, mediasOf(other));
        },
        explainedBy: ["invalid-circumstances"],
        look: () => void openListCreatedSituationByUser({ filter: { keyword: "" } }),
        says: { ...told },
        edit: (made, said) => () => {
          const photos = photosSince(said.images as Told["images"], images, mediasOf(made));
          const cover = thumbnail !== said.thumbnail && { thumbnail };
          const edited = this.edited(told);
          return this.update(made, { ...photos, ...cover }, (newest) =>
            edited({ ...descriptionOf(newest), ...informationOf(newest) }),
          );
        },
      },
    );
    if (added) showNewSituation(added);
    return added;
  }

  private async update(
    situation: WholeSituation,
    { thumbnail, medias = [], images }: Pick<DescriptionValues, "thumbnail" | "medias" | "images">,
    toldNow: (newest: WholeSituation) => Told,
  ): Promise<WholeSituation | undefined> {
    const { id, donateTargets } = situation;
    this.editedId = id;
    const before = mediasOf(situation);
    const left = new Set(medias.map((media) => media.id));
    const save = async (newImages: readonly File[], unwanted: readonly string[]) => {
      // Photos take their time: what is saved elsewhere meanwhile stays.
      if (thumbnail || newImages.length > 0) toldNow(await SituationClient.getDetailSituation(id));
      const photos = await sendPhotos(newImages);
      if (!photos) return undefined;
      if (thumbnail) {
        const covered = await SituationClient.updateThumbnail(id, thumbnail);
        situations.keepChanged({ ...covered, donateTargets });
      }
      const removed = before.map((media) => media.id).filter((mediaId) => !left.has(mediaId));
      const edit = async () => {
        const newest = await SituationClient.getDetailSituation(id);
        return {
          ...reportOf(toldNow(newest)),
          ...photos,
          removedPhotoIds: [...removed, ...unwanted],
          // Campaigns that aren't named would stop helping, also one that has begun since the editor was opened.
          donateTargetIds: newest.donateTargets.map((target) => target.id),
        };
      };
      return SituationClient.updateSituation(id, edit, newImages.length > 0).catch((failure: unknown) => {
        throw thumbnail ? partlySaved(failure) : failure;
      });
    };
    const readNow = async () => mediasOf(await SituationClient.getDetailSituation(id));
    const updated = await inTurn(`situation ${id}`, () => this.updateOnce({ images, readNow, save }));
    if (!updated) return undefined;
    // It is saved now, whether or not it can be read again: saving once more would add the photos twice.
    const newest = await SituationClient.getDetailSituation(id).catch(() => ({ ...updated, donateTargets }));
    showEditedSituation(newest);
    return newest;
  }
}
