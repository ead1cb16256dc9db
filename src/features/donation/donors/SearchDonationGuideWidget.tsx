import type { ReactNode } from "react";
import noKeywordPicture from "../../../assets/images/empty/no_result_yet.svg";
import { t } from "../../../core/texts.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";

/** Stands there until somebody has typed what to look for. */
export const SearchDonationGuideWidget = ({ text = t("donation.hint-search") }: { text?: string }): ReactNode => (
  <div className="flex min-h-0 grow flex-col bg-fill">
    <NoDataWidget image={noKeywordPicture} text={text} />
  </div>
);
