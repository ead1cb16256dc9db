import { showGeneralDialog } from "./dialogs.tsx";
import type { GeneralDialogOptions } from "./GeneralDialog.tsx";

/** What the dialogs on the screen tell. */
const told = new Set<string>();

/** Tells the same thing once at a time, however often it happens meanwhile. */
export async function tellOnce(dialog: GeneralDialogOptions & { readonly title: string }): Promise<void> {
  const what = [dialog.title, dialog.message, dialog.okText, ...(dialog.replaceText ?? [])].join();
  if (told.has(what)) return;
  told.add(what);
  await showGeneralDialog(dialog).result;
  told.delete(what);
}
