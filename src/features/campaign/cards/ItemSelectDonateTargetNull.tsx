import type { ReactNode } from "react";
import noCampaignPicture from "../../../assets/images/empty/no_donate_target.svg";
import { t } from "../../../core/texts.ts";

/** Stands where a chosen campaign would. */
export function ItemSelectDonateTargetNull(): ReactNode {
  return (
    <div className="text-headline-medium flex flex-col items-center gap-2 text-center">
      <img src={noCampaignPicture} alt="" width={83} height={69} />
      {t("post.dont-have-any-selected-target")}
    </div>
  );
}
