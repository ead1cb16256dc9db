import { uploadMediaGeneral } from "../../media/upload/uploadMedia.ts";
import { idsThere } from "../../situation/situations.ts";
import type { Spent } from "../ExpenditureClient.ts";
import type { SpendingValues } from "./SpendingForm.ts";

/** What a spending's author tells besides its photos. An empty text takes away what was there. */
export function spentOf(values: SpendingValues): Spent {
  const {
    kind,
    date,
    name = "",
    quantity,
    unit = "",
    amount,
    content,
    link = "",
    note = "",
    place,
    situations,
  } = values;
  return {
    businessDate: date,
    name,
    quantity: Number(quantity ?? 0),
    unit,
    amount: Number(amount),
    content,
    link: kind === "BY_PAID_FOR_ACTIVITY" ? undefined : link,
    note,
    mediaUploadSessionId: undefined,
    place,
    circumstanceIds: idsThere(situations),
  };
}

/** Sends the new photos ahead. Nothing when they weren't taken, once the user knows why. */
export async function withPhotos(values: SpendingValues): Promise<Spent | undefined> {
  const { images = [] } = values;
  if (images.length === 0) return spentOf(values);
  const mediaUploadSessionId = await uploadMediaGeneral(images);
  return mediaUploadSessionId === undefined ? undefined : { ...spentOf(values), mediaUploadSessionId };
}
