/*
 * Plays the photo library of a phone: a client asks for the permissions, then the albums, then an
 * album's media page by page, and last for thumbnails and whole files. Nearly everything follows
 * from a medium's id, which gives its scene, size and orientation, and its oddity if it has one.
 * Photos are drawn from these when needed, while videos and the HEIC photo are read from data
 * files.
 */
import * as s from "../../src/core/schema.ts";
import { isPortrait, mediumAt, oddityOf, PHONE_ALBUMS, sceneOf, sizeOf, videoOf } from "../data/library.ts";
import { readData, sendFile } from "../files.ts";
import { develop, keepPhoto } from "../pictures/photos.ts";
import { drawPicture } from "../pictures/pictures.ts";
import { query } from "../sent.ts";
import type { Backend, Call } from "../server.ts";
import type { Permissions } from "../switches.ts";

const LIBRARY = "/server/library";
const PAGE = 40;

/** So many photos somebody has picked who lets the app see some only. */
const PICKED = 6;

/** More than the server takes. */
const TOO_LARGE = 15 * 2 ** 20 + 1;

/** A photo as a phone stores it: however it was held, the picture lies as the camera does and says how to turn it. */
async function photograph(id: string): Promise<Uint8Array<ArrayBuffer>> {
  // Imported here so that this module doesn't load sharp before a photo is first wanted.
  const { default: sharp } = await import("sharp");
  const [width, height] = sizeOf(id);
  // Drawn small and enlarged, since drawing so many dots takes long.
  const drawn = await sharp(Buffer.from(drawPicture(sceneOf(id), width / 4, height / 4)))
    .rotate(isPortrait(id) ? -90 : 0)
    .png()
    .toBuffer();
  // The longer side becomes the width, as the picture lies on its side. A portrait of 3000 by 4000
  // is drawn at 750 by 1000, turned to 1000 by 750 and enlarged to 4000 by 3000. Orientation 6
  // then tells viewers to turn it a quarter clockwise, which undoes the turn above.
  const photo = sharp(drawn).resize(Math.max(width, height));
  if (oddityOf(id) === "png") return new Uint8Array(await photo.png().toBuffer());
  const stored = isPortrait(id) ? photo.withMetadata({ orientation: 6 }) : photo;
  return new Uint8Array(await stored.jpeg().toBuffer());
}

async function contentOf(id: string): Promise<Uint8Array<ArrayBuffer>> {
  const oddity = oddityOf(id);
  if (oddity === "heic") return readData("photos/cau-moi.heic");
  // What is kept is the whole photo. The broken and the large one are made from copies afterwards,
  // so the kept bytes stay intact.
  const photo = await keepPhoto(id, () => photograph(id));
  if (oddity === "broken") return photo.slice(0, 200);
  if (oddity !== "large") return photo;
  // The photo followed by zeros, 15,728,641 bytes in all: one more than `keepFile` accepts.
  const large = new Uint8Array(TOO_LARGE);
  large.set(photo);
  return large;
}

/** The photos of a phone, for a browser, which has none that an app could look through. */
export function library(backend: Backend): void {
  // The limit holds for each album by itself: one of 250 shows 6, one of 4 shows 4. Albums and
  // media must both use it, or their totals would differ.
  const countOf = (call: Call, count: number) =>
    call.var.world.switches.permissions.photos === "limited" ? Math.min(PICKED, count) : count;

  backend.get(`${LIBRARY}/permissions`, (call) => call.json(call.var.world.switches.permissions));
  backend.post("/server/switches/permissions", async (call) => {
    // Only the permissions that were sent change.
    Object.assign(call.var.world.switches.permissions, await call.req.json<Partial<Permissions>>());
    return call.json({});
  });

  backend.get(`${LIBRARY}/albums`, (call) => {
    const { type } = query(call, { type: s.oneOf(["image", "video"]) });
    const albums = PHONE_ALBUMS.filter((album) => album.type === type);
    return call.json(
      albums.map((album) => ({
        id: album.id,
        mediumType: album.type,
        name: album.name,
        count: countOf(call, album.count),
        newest: mediumAt(album, 0),
      })),
    );
  });

  backend.get(`${LIBRARY}/albums/:album/media`, (call) => {
    const album = PHONE_ALBUMS.find(({ id }) => id === call.req.param("album"));
    if (!album) return call.notFound();
    const { skip } = query(call, { skip: s.int });
    const total = countOf(call, album.count);
    // With a total of 100 and a skip of 80 this gives the 20 items from 80 to 99. A skip past the
    // end makes the length negative, which `Array.from` treats as 0.
    const items = Array.from({ length: Math.min(PAGE, total - skip) }, (_, index) => mediumAt(album, skip + index));
    return call.json({ start: skip, total, items });
  });

  backend.get(`${LIBRARY}/media/:id/thumbnail`, async (call) => {
    const id = call.req.param("id");
    // Comes before the query is read, so a video's thumbnail needs no `size`.
    if (id.startsWith("videos-")) return call.redirect(`/server/videos/${videoOf(id)}.jpg`);
    const { size } = query(call, { size: s.int });
    // `size` is the shorter side: 300 gives 300 by 400 for a portrait and 400 by 300 otherwise.
    const [width, height] = isPortrait(id) ? [size, Math.round((size * 4) / 3)] : [Math.round((size * 4) / 3), size];
    const photo = await develop(drawPicture(sceneOf(id), width, height));
    return call.body(photo, 200, { "Content-Type": "image/jpeg", "Cache-Control": "max-age=86400" });
  });

  backend.get(`${LIBRARY}/media/:id`, async (call) => {
    const id = call.req.param("id");
    // Only the whole file is missing. The thumbnail is still drawn, so the loss shows when the
    // photo is opened.
    if (oddityOf(id) === "gone") return call.notFound();
    if (id.startsWith("videos-")) return sendFile(call, await readData(`videos/${videoOf(id)}.webm`), "video/webm");
    // Broken, large and ordinary photos aren't in the table and go out as JPEG.
    const type = { heic: "image/heic", png: "image/png" }[oddityOf(id) as string] ?? "image/jpeg";
    return sendFile(call, await contentOf(id), type);
  });
}
