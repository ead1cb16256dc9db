import { navigator } from "../core/navigator.ts";
import { openSession } from "../core/session.ts";
import { openPreferences } from "../core/stores.ts";
import { loadTexts, t } from "../core/texts.ts";
import { preferenceStore } from "../platform/preferenceStore.ts";
import { secureStore } from "../platform/secureStore.ts";

/** Prepares what everything needs, in order, and chooses the page that the app opens with. */
export async function openFirstPage(): Promise<void> {
  await openPreferences(await preferenceStore());
  await Promise.all([loadTexts(), secureStore().then(openSession)]);
  navigator.open(<h1 className="text-title-medium p-4">{t("base.app-name")}</h1>, { name: "/main_menu" });
}
