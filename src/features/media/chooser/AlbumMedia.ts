import { ViewModel } from "../../../core/state/ViewModel.ts";
import { newestFirst } from "../../../platform/pictures/newestFirst.ts";
import {
  PAGE_SIZE,
  PhotoGallery,
  type Album,
  type MediaPage,
  type Medium,
} from "../../../platform/pictures/photoLibrary.ts";

interface AlbumMediaState {
  /** By their number. Nothing until they are there. */
  readonly pages: Readonly<Record<number, readonly Medium[] | "failed">>;
}

const inTurn = newestFirst(2);

/**
 * The photos or videos of one album, by their place in it. All have their place from the first moment; what they are
 * comes with the page that they are on, once somebody looks there.
 */
export class AlbumMedia extends ViewModel<AlbumMediaState> {
  readonly album: Album;
  readonly total: number;
  private readonly asked = new Set([0]);

  constructor(album: Album, { total, items }: MediaPage) {
    super({ pages: { 0: items } });
    this.album = album;
    this.total = total;
  }

  static async load(album: Album): Promise<AlbumMedia> {
    return new AlbumMedia(album, await PhotoGallery.listMedia(album, 0));
  }

  get newest(): Medium | undefined {
    return this.at(0, this.state) as Medium | undefined;
  }

  /** Nothing has come or gone since the other was loaded. */
  isLike({ album, total, newest }: AlbumMedia): boolean {
    return album.id === this.album.id && total === this.total && newest?.id === this.newest?.id;
  }

  at(place: number, { pages }: AlbumMediaState): Medium | "failed" | undefined {
    const page = pages[Math.floor(place / PAGE_SIZE)];
    return page === "failed" ? page : page?.[place % PAGE_SIZE];
  }

  /** Asks for what stands there, unless that has been done. */
  async lookAt(place: number): Promise<void> {
    const page = Math.floor(place / PAGE_SIZE);
    if (this.asked.has(page)) return;
    this.asked.add(page);
    try {
      const { items } = await inTurn(() => PhotoGallery.listMedia(this.album, page * PAGE_SIZE));
      this.update({ pages: { ...this.state.pages, [page]: items } });
    } catch {
      this.asked.delete(page); // the next look asks again
      this.update({ pages: { ...this.state.pages, [page]: "failed" } });
    }
  }
}
