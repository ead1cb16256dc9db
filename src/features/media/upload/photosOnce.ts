import { UnsureException } from "../../../core/server/failures.ts";
import { once } from "../../../core/server/once.ts";
import { isNameless, isOf } from "./sentFiles.ts";

interface Medium {
  readonly id: string;
}

interface Edit<Answer> {
  /** The new photos. */
  readonly images: readonly File[] | undefined;
  /** All that the server has now. */
  readonly readNow: () => Promise<readonly Medium[]>;
  /** Saves all that the form says, with these new photos. Those of the ids are no longer wanted. */
  readonly save: (images: readonly File[], unwanted: readonly string[]) => Promise<Answer>;
}

type PhotosOnce = <Answer>(edit: Edit<Answer>) => Promise<Answer>;

/**
 * `once` for a form that adds photos to what is there already: only they are added twice, all else can be sent again. Its
 * user may have chosen others since the answer to a first try got lost. `isNew`: there is nothing but the photos.
 */
export function photosOnce({ isNew = false } = {}): PhotosOnce {
  const saveOnce = once();
  const sent = new Set<File>();
  return ({ images = [], readNow, save }) => {
    let arrived: readonly Medium[] = [];
    const saveRest = () => {
      const missing = images.filter((image) => !arrived.some((medium) => isOf(image, medium)));
      const unwanted = arrived.filter((medium) => !images.some((image) => isOf(image, medium)));
      for (const image of missing) sent.add(image);
      return save(
        missing,
        unwanted.map(({ id }) => id),
      );
    };
    const find = async () => {
      const files = [...sent];
      if (files.some(isNameless)) {
        sent.clear(); // whoever has looked, and tries again, wants them
        throw new UnsureException();
      }
      arrived = (await readNow()).filter((medium) => files.some((file) => isOf(file, medium)));
      const isAllThere = images.length > 0 && images.every((image) => arrived.some((medium) => isOf(image, medium)));
      return isAllThere ? saveRest() : undefined;
    };
    return saveOnce(saveRest, { find, isNew });
  };
}
