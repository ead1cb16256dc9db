import type { ReactNode } from "react";
import picture from "../assets/images/feature_on_working.svg";
import { t } from "../core/texts.ts";

/** Says that a part of the app is still being built. */
export function ComingContent(): ReactNode {
  return (
    <div className="flex grow flex-col items-center justify-center gap-6 px-8 text-center">
      <img src={picture} alt="" width={200} height={150} />
      <div>
        <h2 className="text-title-medium mb-2">{t("base.coming-title")}</h2>
        <p className="text-headline-medium text-balance">{t("base.coming-message")}</p>
      </div>
    </div>
  );
}

export default function ComingScreen(): ReactNode {
  return <ComingContent />;
}
