import { t } from "../../../core/texts.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { showOwnChange } from "../../profile/showOwnChange.ts";

/** Shows the user's new name everywhere, leaves the page where they chose it, and says so. */
export async function tellRenamed(username: string, leave: () => void): Promise<void> {
  await showOwnChange(); // the address of the user's page is another one now
  leave();
  showSuccessMessage(t("change-username.change-username-success"), { replaceText: [username] });
}
