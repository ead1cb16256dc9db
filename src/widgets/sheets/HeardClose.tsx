import type { ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { HeardButton } from "../buttons/HeardButton.tsx";

/**
 * Leaves a sheet that shows no button for it. Who uses a phone's screen reader can neither pull it down nor tap beside
 * it; a keyboard has Escape.
 */
export const HeardClose = (): ReactNode => <HeardButton name={t("base.close")} onTap={() => void navigator.back()} />;
