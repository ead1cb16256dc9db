import { readAsAddress } from "../../core/files.ts";
import { showChooseImageModal } from "../media/inputs/showChooseImageModal.ts";
import { updateOwnPhoto, type OwnPhoto } from "./ownPhotos.ts";

/** Lets the user choose a new picture of themselves, and sends it. */
export async function changeOwnPhoto(photo: OwnPhoto): Promise<void> {
  const file = await showChooseImageModal(photo);
  if (file) await updateOwnPhoto(photo, await readAsAddress(file));
}
