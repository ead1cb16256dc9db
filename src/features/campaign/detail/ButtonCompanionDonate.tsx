import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { logEvent } from "../../../platform/analytics/analytics.ts";
import { accompany, mayAccompany } from "../../companion/accompany.ts";
import { typeCompanionValue } from "../../companion/enumerations.ts";
import { openDonateCompanion } from "../../donation/routes.ts";
import { campaignParameters } from "../campaignParameters.ts";
import type { DonateTarget } from "../records.ts";
import type { PartProps } from "./parts.ts";

interface Props extends Pick<PartProps, "campaign" | "isWhole"> {
  /** Loads the page anew, after the reader may have begun to collect for the campaign. */
  readonly onRefresh: () => void;
}

/** What the reader has to do with the campaign already. */
function companionText({ companionStatus }: DonateTarget): string | undefined {
  if (companionStatus === typeCompanionValue.AWAIT) return t("companion.registered");
  return companionStatus === typeCompanionValue.ACCOMPANYING ? t("companion.accompanying") : undefined;
}

const BUTTON = "min-w-0 flex-1 truncate rounded-lg px-1 py-3.5 text-14 font-semibold active:brightness-95";

/** What a visitor can do for a running campaign: give, or collect for it. */
export function ButtonCompanionDonate({ campaign, isWhole, onRefresh }: Props): ReactNode {
  const { id, owner } = campaign;
  const text = companionText(campaign);

  const donate = () => {
    logEvent("want_donate", campaignParameters(campaign));
    void openDonateCompanion({ userId: owner.id, donateTargetId: id });
  };
  const collect = async () => {
    await accompany(id);
    onRefresh();
  };

  return (
    <>
      <div className="flex gap-4">
        {mayAccompany(campaign) && (
          // Whether they do so already is not known at first, but the button beside it has its place from the start.
          <button
            type="button"
            disabled={!isWhole}
            onClick={() => void collect()}
            className={`bg-white text-primary ring-1 ring-primary ring-inset ${BUTTON}`}
          >
            {t("donate-details.companion")}
          </button>
        )}
        <button
          type="button"
          onClick={donate}
          className={`bg-linear-to-r from-primary-start to-primary text-white ${BUTTON}`}
        >
          {t("donate-details.donate")}
        </button>
      </div>
      {text && <p className="pt-3 pb-2 text-center text-14 font-medium text-primary">{text}</p>}
    </>
  );
}
