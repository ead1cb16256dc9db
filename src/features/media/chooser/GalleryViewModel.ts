import { Loaded } from "../../../core/Loaded.ts";
import { PagedList, type Page } from "../../../core/PagedList.ts";
import { ViewModel } from "../../../core/ViewModel.ts";
import type { PermissionStatus } from "../../../platform/permission.ts";
import {
  PAGE_SIZE,
  PhotoGallery,
  requestPhotoGalleryPermission,
  type Album,
  type Medium,
  type MediumType,
} from "../../../platform/photoLibrary.ts";
import { draw } from "../pictures/pictureThread.ts";
import { videoThumbnail } from "../pictures/videoThumbnail.ts";

/** Sharp enough for a grid. */
const LEAST = { width: 128, height: 128 };

const drawThumbnail = (file: File): Promise<Blob> =>
  file.type.startsWith("video/")
    ? videoThumbnail(file)
    : draw(file, { type: "image/jpeg", quality: 0.8, least: LEAST });

/** What stands in the grid: a photo or video, or a way to others. */
export type Tile = "camera" | "files" | Medium;

const WAYS: readonly Tile[] = PhotoGallery.needsFiles ? ["camera", "files"] : ["camera"];

export const isMedium = (tile: Tile): tile is Medium => typeof tile !== "string";

interface GalleryState {
  /** Nothing until the device has answered. */
  readonly access: PermissionStatus | undefined;
  readonly album: Album | undefined;
}

/** The device's albums, one of which is open. */
export class GalleryViewModel extends ViewModel<GalleryState> {
  readonly albums: Loaded<readonly Album[]>;
  readonly tiles = new PagedList<Tile, number>(
    (skip) => this.open(skip),
    (tile: Tile) => (isMedium(tile) ? tile.id : tile),
  );
  private readonly type: MediumType;

  constructor(type: MediumType) {
    super({ access: undefined, album: undefined });
    this.type = type;
    this.albums = new Loaded(() => PhotoGallery.listAlbums(type));
  }

  /** Opens the first album, once the device allows it. */
  private async open(skip: number | undefined): Promise<Page<Tile, number>> {
    if (skip !== undefined) return this.read(this.state.album!, skip);
    const access = await requestPhotoGalleryPermission();
    this.update({ access });
    const isAllowed = access === "granted" || access === "limited";
    const album = isAllowed ? await PhotoGallery.firstAlbum(this.type) : undefined;
    if (!album) return { items: WAYS, next: undefined };
    // Meanwhile the user may have opened another.
    if (!this.state.album) this.update({ album });
    return this.read(album, 0);
  }

  private async read(album: Album, skip: number): Promise<Page<Tile, number>> {
    const { start, total, items } = await PhotoGallery.listMedia(album, skip);
    const next = start + PAGE_SIZE;
    return { items: skip === 0 ? [...WAYS, ...items] : items, next: next < total ? next : undefined, total };
  }

  async show(album: Album): Promise<void> {
    this.update({ album });
    await this.tiles.reload((skip = 0) => this.read(album, skip));
  }

  /** Lets the user of a browser add files of the device, and shows them. */
  async addFiles(several: boolean): Promise<readonly Medium[]> {
    const added = await PhotoGallery.addFiles(this.type, several, drawThumbnail);
    const album = added.length > 0 ? await PhotoGallery.firstAlbum(this.type) : undefined;
    if (album) await this.show(album);
    return added;
  }
}
