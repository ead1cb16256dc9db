import type { ReactNode } from "react";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import { t } from "../../../core/texts.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";

/** Stands there until somebody has typed what to look for. */
export const SearchDonationGuideWidget = ({ text = t("donation.hint-search") }: { text?: string }): ReactNode => (
  <div className="grow overflow-y-auto bg-fill px-4 pt-8">
    <NoDataWidget image={noKeywordPicture} text={text} />
  </div>
);
