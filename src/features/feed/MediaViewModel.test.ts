import { expect, test } from "vitest";
import type { Media } from "../../core/records/media.ts";
import { MediaViewModel } from "./MediaViewModel.ts";

const photos = (...ids: string[]): Media[] => ids.map((id) => ({ id, type: "PHOTO" }));
const shown = ({ state }: MediaViewModel) => state.medias.map(({ id }) => id).join("");
const gone = async () => true;
const deleteCurrent = (model: MediaViewModel) => model.deletePhoto(model.current!);

test("photos go one by one and come back where they were; the only one of a post takes the post with it", async () => {
  const given = { medias: photos("a", "b", "c"), initialIndex: 1, total: 40, onDelete: gone };
  const model = new MediaViewModel(given);
  expect(await deleteCurrent(model)).toBe(false);
  expect(model.current?.id).toBe("c");
  expect(await deleteCurrent(model)).toBe(false);
  expect(model.current?.id).toBe("a");
  expect(model.state.total).toBe(38);
  const kept = new MediaViewModel({ ...given, medias: photos("a"), onDeleteLast: async () => false });
  expect(await deleteCurrent(kept)).toBe(false);
  expect(await deleteCurrent(model)).toBe(true);

  // Another phone has removed the others meanwhile.
  const old = new MediaViewModel({ ...given, onDelete: async () => false, onDeleteLast: gone });
  expect(await old.deletePhoto(old.current!, { lastPhoto: true })).toBe(true);

  model.putBack({ media: photos("b")[0]!, index: 1 });
  expect(shown(model)).toBe("ab");
  model.turnTo(1);
  model.putBack({ media: photos("c")[0]!, index: 0 });
  expect(model.current?.id).toBe("b");
  expect(given.medias).toHaveLength(3);
});

test("a refused deletion leaves the photo", async () => {
  const model = new MediaViewModel({ medias: photos("a", "b"), initialIndex: 0, onDelete: async () => false });
  expect(await deleteCurrent(model)).toBe(false);
  expect(shown(model)).toBe("ab");
});

test("a photo leaves once its list is without it, if it was to be deleted; nothing else moves under a finger", async () => {
  const model = new MediaViewModel({
    medias: photos("a", "b", "c", "d"),
    initialIndex: 1,
    onDelete: async () => false,
  });
  const deleted = model.current!;
  await deleteCurrent(model);
  model.learnThere(photos("a", "b", "c", "d"));
  expect(shown(model)).toBe("abcd");
  model.turnTo(2);
  model.learnThere(photos("c", "d")); // another phone has deleted the first
  expect([shown(model), model.current?.id]).toEqual(["acd", "c"]);
  expect(await model.deletePhoto(deleted)).toBe(false);
  expect(shown(model)).toBe("acd");

  // The list knew it before the answer was given up.
  model.learnThere(photos("d"));
  await deleteCurrent(model);
  expect([shown(model), model.current?.id]).toEqual(["ad", "d"]);

  model.putBack({ media: photos("b")[0]!, index: 1 });
  model.learnThere(photos("d"));
  expect(shown(model)).toBe("ad");
});

test("the next photos are asked for near the end, once at a time", async () => {
  const pages = [photos("e", "f", "g"), photos("g", "h"), undefined];
  let asked = 0;
  const onLoadMore = async () => pages[asked++];
  const model = new MediaViewModel({ medias: photos("a", "b", "c", "d", "e"), initialIndex: 0, onLoadMore });
  model.turnTo(2);
  expect(asked).toBe(0);
  model.turnTo(3);
  model.turnTo(4);
  await expect.poll(() => shown(model)).toBe("abcdefg");
  expect(asked).toBe(1);
  model.turnTo(6);
  await expect.poll(() => shown(model)).toBe("abcdefgh");
});
