import type { ReactNode } from "react";
import picture from "../assets/images/feature_on_working.svg";
import { t } from "../core/texts.ts";

/** Says that a part of the app is still being built. */
export function ComingContent(): ReactNode {
  return (
    <div className="flex grow flex-col items-center justify-center px-8 text-center text-balance">
      <img src={picture} alt="" width={200} height={150} />
      <h2 className="text-display-large mt-6 mb-2 text-18">{t("base.feature-on-working")}</h2>
      <p className="text-headline-small">{t("base.comeback-later")}</p>
    </div>
  );
}
