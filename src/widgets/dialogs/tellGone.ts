import { t } from "../../core/texts.ts";
import { showErrorMessage } from "./messages.tsx";

/** Says that what the user wants to see or change was deleted, or is no longer shared with them. */
export const tellGone = (): void => showErrorMessage(t("error.page-not-found-description"));
