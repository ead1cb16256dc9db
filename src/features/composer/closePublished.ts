import { backToMainMenu, openMainMenu } from "../../core/navigation/mainMenu.ts";
import { navigator, type Route } from "../../core/navigation/navigator.ts";

/**
 * Leads the author of a new post to where it shows, past all that lies beneath its editor. What they have opened above it
 * while the post was on its way stays, with all that they do there: then no more than the editor closes, with true for the
 * page that it goes on from.
 */
export function closePublished(editor: Route<boolean>): void {
  if (navigator.top !== editor) editor.close(true);
  else if (!backToMainMenu()) openMainMenu();
}
