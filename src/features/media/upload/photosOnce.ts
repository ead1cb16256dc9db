import { once } from "../../../core/server/once.ts";

interface Identified {
  readonly id: string;
}

interface Edit<Answer> {
  /** The new photos. */
  readonly images: readonly File[] | undefined;
  /** Those that the server had when the form was opened, and those that it has now. */
  readonly before: readonly Identified[];
  readonly readNow: () => Promise<readonly Identified[]>;
  /** Saves all that the form says, with these new photos. Those of the ids are no longer wanted. */
  readonly save: (images: readonly File[], unwanted: readonly string[]) => Promise<Answer>;
}

export type PhotosOnce = <Answer>(edit: Edit<Answer>) => Promise<Answer>;

/**
 * `once` for a form that adds photos to what is there already: only they are added twice, all else can be sent again. Its
 * user may have chosen others since the answer to a first try got lost.
 */
export function photosOnce(): PhotosOnce {
  const saveOnce = once();
  let sent: readonly File[] = [];
  return ({ images = [], before, readNow, save }) => {
    const known = new Set(before.map(({ id }) => id));
    let unwanted: readonly string[] = [];
    const send = () => {
      sent = images;
      return save(images, unwanted);
    };
    const find = async () => {
      const arrived = (await readNow()).map(({ id }) => id).filter((id) => !known.has(id));
      const isSent = images.length === sent.length && images.every((image, index) => image === sent[index]);
      if (isSent && arrived.length === images.length) return save([], []);
      unwanted = arrived;
      return undefined;
    };
    return saveOnce(send, { find });
  };
}
