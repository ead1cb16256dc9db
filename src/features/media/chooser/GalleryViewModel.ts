import { Loaded } from "../../../core/state/Loaded.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import type { PermissionStatus } from "../../../platform/permission.ts";
import {
  PhotoGallery,
  requestPhotoGalleryPermission,
  type Album,
  type Medium,
  type MediumType,
} from "../../../platform/pictures/photoLibrary.ts";
import { draw } from "../pictures/pictureThread.ts";
import { videoThumbnail } from "../pictures/videoFrames.ts";
import { AlbumMedia } from "./AlbumMedia.ts";

/** Sharp enough for a grid. */
const LEAST = { width: 128, height: 128 };

const drawThumbnail = (file: File): Promise<Blob> =>
  file.type.startsWith("video/")
    ? videoThumbnail(file)
    : draw(file, { type: "image/jpeg", quality: 0.8, least: LEAST });

interface GalleryState {
  /** Nothing until the device has answered. */
  readonly access: PermissionStatus | undefined;
  /** The album that is open, once its first photos are there. */
  readonly open: AlbumMedia | undefined;
  readonly failure: unknown;
}

/** The device keeps its photos from the app, which then has those that the user picks. */
export const isRefused = (access: PermissionStatus | undefined): boolean =>
  access === "denied" || access === "permanentlyDenied";

/** The device's albums, one of which is open. */
export class GalleryViewModel extends ViewModel<GalleryState> {
  readonly albums: Loaded<readonly Album[]>;
  private readonly type: MediumType;
  private run = 0;
  private find: () => Promise<Album | undefined> = () => this.findFirst();

  constructor(type: MediumType) {
    super({ access: undefined, open: undefined, failure: undefined });
    this.type = type;
    this.albums = new Loaded(async () =>
      isRefused(this.state.access) ? [PhotoGallery.pickedAlbum(type)] : PhotoGallery.listAlbums(type),
    );
  }

  /** The album to begin with, once the device has said what it allows. */
  private async findFirst(): Promise<Album | undefined> {
    const access = await requestPhotoGalleryPermission();
    this.update({ access });
    return isRefused(access) ? PhotoGallery.pickedAlbum(this.type) : PhotoGallery.firstAlbum(this.type);
  }

  /** Asks the device once more whether the app may see its photos. */
  askAgain(): Promise<void> {
    this.find = () => this.findFirst();
    return this.load();
  }

  show(album: Album): Promise<void> {
    this.find = async () => album;
    return this.load();
  }

  /** Brings what has changed in the open album while the app was away. */
  async renew(): Promise<void> {
    const { open } = this.state;
    if (!open) return;
    await this.show(open.album);
    if (!this.albums.state.value) return;
    // Only then does a phone look anew for what is in which album. That takes its time, in which another may be chosen.
    await this.albums.load();
    await this.load();
  }

  /** Opens the album that was chosen last, at first the first one. */
  async load(): Promise<void> {
    const run = ++this.run;
    this.update({ failure: undefined });
    try {
      const album = await this.find();
      const open = album && (await AlbumMedia.load(album));
      if (run !== this.run) return;
      const { open: shown } = this.state;
      // What one looks at needn't come again.
      if (!open || !shown?.isLike(open)) this.update({ open });
    } catch (failure) {
      if (run === this.run) this.update({ failure });
    }
  }

  /** Lets the user add files of the device, and shows them. */
  async addFiles(several: boolean): Promise<readonly Medium[]> {
    const added = await PhotoGallery.addFiles(this.type, several, drawThumbnail);
    if (added.length > 0) await this.show(PhotoGallery.pickedAlbum(this.type));
    return added;
  }
}
