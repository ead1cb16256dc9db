import { t } from "../../../core/texts.ts";
import { PhotoGallery, type Medium } from "../../../platform/pictures/photoLibrary.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";

/**
 * Reads the photos that somebody has chosen. Nothing when some can't be read, which is told: those that can stay chosen, so
 * that who goes on sees which ones are missing.
 */
export async function readChosen(
  chosen: readonly Medium[],
  choose: (media: readonly Medium[]) => void,
): Promise<readonly File[] | undefined> {
  const read = await whileLoading(() => Promise.allSettled(chosen.map(PhotoGallery.getFile)));
  const files = read.flatMap((each) => (each.status === "fulfilled" ? [each.value] : []));
  if (files.length === chosen.length) return files;
  choose(chosen.filter((_, index) => read[index]!.status === "fulfilled"));
  showErrorMessage(t("error.file-unreadable"));
  return undefined;
}
