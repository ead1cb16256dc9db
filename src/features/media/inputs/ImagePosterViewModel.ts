import { ViewModel } from "../../../core/state/ViewModel.ts";
import { PhotoGallery, type Medium } from "../../../platform/pictures/photoLibrary.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { SHOT, type MediumFile } from "../chooser/MediumFile.ts";
import type { CropArea } from "../pictures/drawPicture.ts";
import { cropImage, POSTER, tellPictureFailure } from "../pictures/pictures.ts";

interface ImagePosterState {
  readonly selectedMedia: readonly Medium[];
  /** What the frame shows. Its file takes its time to come. */
  readonly viewing: { readonly medium: Medium; readonly file?: File } | undefined;
}

/** The photos of a post, each with the part that its user wants to show. */
export class ImagePosterViewModel extends ViewModel<ImagePosterState> {
  /** By the id of the photo. One that nobody moved is cut from its middle. */
  private readonly areas: Map<string, CropArea>;
  /** What was shot last counts alone, until something chosen shows again in its place. */
  private shot: File | undefined;

  /** Goes on with what was chosen in another one, if it is given. */
  constructor(begun?: ImagePosterViewModel) {
    super(begun?.state ?? { selectedMedia: [], viewing: undefined });
    this.areas = new Map(begun?.areas);
    this.shot = begun?.shot;
  }

  select(selectedMedia: readonly Medium[]): void {
    for (const id of this.areas.keys()) if (!selectedMedia.some((medium) => medium.id === id)) this.areas.delete(id);
    this.shot = undefined;
    this.update({ selectedMedia });
    const last = selectedMedia.at(-1);
    if (!last) this.update({ viewing: undefined });
    else if (last.id !== this.state.viewing?.medium.id) void this.view(last);
  }

  unselectImage(id: string): void {
    this.select(this.state.selectedMedia.filter((medium) => medium.id !== id));
  }

  async view(medium: Medium): Promise<void> {
    const viewing = { medium };
    this.shot = undefined;
    this.update({ viewing });
    const isWanted = () => this.state.viewing === viewing; // and no other has been tapped since
    try {
      const file = await PhotoGallery.getFile(medium);
      if (isWanted()) this.update({ viewing: { medium, file } });
    } catch (failure) {
      if (isWanted()) tellPictureFailure(failure);
    }
  }

  areaOf = ({ id }: Medium): CropArea | undefined => this.areas.get(id);

  crop = ({ id }: Medium, area: CropArea): void => void this.areas.set(id, area);

  /** Takes a photo that was just shot, and gives it as it is cut. */
  async take(shot: File): Promise<MediumFile | undefined> {
    this.areas.delete(SHOT.id);
    this.shot = shot;
    this.update({ viewing: { medium: SHOT, file: shot } });
    return (await this.getImage())?.[0];
  }

  /**
   * All photos, cut and in the order of choice. Nothing when there are none, or when one failed, which is told: then the
   * frame shows which one it is.
   */
  async getImage(): Promise<readonly MediumFile[] | undefined> {
    const { shot } = this;
    const media = shot ? [SHOT] : this.state.selectedMedia;
    if (media.length === 0) return undefined;
    const images: MediumFile[] = [];
    let { viewing } = this.state;
    try {
      await whileLoading(async () => {
        for (const medium of media) {
          viewing = { medium };
          const file = shot ?? (await PhotoGallery.getFile(medium));
          viewing = { medium, file };
          images.push({ medium, file: await cropImage(file, this.areaOf(medium), POSTER.width, POSTER.height) });
        }
      });
    } catch (failure) {
      this.update({ viewing });
      tellPictureFailure(failure);
      return undefined;
    }
    return images;
  }
}
