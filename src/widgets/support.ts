import { getConfig } from "../core/records/ConfigViewModel.ts";
import { t } from "../core/texts.ts";
import { openOutside } from "../platform/openOutside.ts";
import type { DialogAction } from "./dialogs/DialogButtons.tsx";

async function launch(url: string): Promise<void> {
  if (!(await openOutside(url))) throw new Error(`Could not launch ${url}`);
}

const withoutBlanks = (text: string) => text.replaceAll(" ", "");

/** Opens the dialler with the support's number; nothing happens while none is known. */
export async function openHotline(): Promise<void> {
  const hotline = (await getConfig())?.hotline;
  if (hotline) await launch(`tel:${withoutBlanks(hotline)}`);
}

/** The same, from a dialog. */
export const callSupport: DialogAction = (close) => {
  close();
  return openHotline();
};

/** Starts a mail to the support; nothing happens while its address isn't known. */
export async function sendMail(): Promise<void> {
  const email = (await getConfig())?.email;
  if (email) await launch(`mailto:${withoutBlanks(email)}?subject=${encodeURIComponent(t("base.i-need-help"))}`);
}
