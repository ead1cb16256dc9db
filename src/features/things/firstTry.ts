import { ANOTHER } from "../../core/server/makeOnce.ts";
import { t } from "../../core/texts.ts";
import { ask } from "../../widgets/dialogs/dialogs.tsx";

/**
 * For something new that is there since a first try, and was changed here in a way that it can't take any more. Its author
 * sees it, or makes another one beside it.
 */
export async function decideAboutFirst(open: () => unknown): Promise<typeof ANOTHER | undefined> {
  const wantsToSee = await ask({
    title: t("error.first-arrived-title"),
    message: t("error.first-arrived"),
    okText: t("error.first-arrived-look"),
    cancelText: t("error.first-arrived-another"),
  });
  if (!wantsToSee) return ANOTHER;
  open();
  return undefined;
}
