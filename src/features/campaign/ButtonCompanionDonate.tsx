import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../../widgets/PrimaryButton.tsx";
import { openDonateCompanion } from "../companion/routes.ts";
import type { DonateTarget } from "./records.ts";

interface Props {
  readonly campaign: DonateTarget;
  /** Loads the page anew, after the reader may have begun to collect for the campaign. */
  readonly onRefresh: () => void;
}

/** What a visitor can do for a running campaign. */
export function ButtonCompanionDonate({ campaign: { id, owner } }: Props): ReactNode {
  return (
    <PrimaryButton
      text={t("donate-details.donate")}
      padding="px-4 py-3.5"
      onPressed={() => void openDonateCompanion({ userId: owner.id, donateTargetId: id })}
    />
  );
}
