import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import type { LocationMarker } from "../LocationMarker.ts";
import { openSituationDirection } from "../routes.ts";

interface Props {
  readonly marker: LocationMarker;
  readonly isUrgent?: boolean;
  /** What one can do there. */
  readonly text: string;
  readonly onPressed: (() => void) | undefined;
}

/** The way there, and what to do then. */
export function ActionButtons({ marker, isUrgent = false, text, onPressed }: Props): ReactNode {
  const go = () =>
    void openSituationDirection({ destinationMarker: marker, showMyLocationChoice: false, isUrgentCampaign: isUrgent });
  return (
    <ButtonRow>
      <SecondaryButton text={t("base.view_direction")} onPressed={go} />
      <PrimaryButton text={text} onPressed={onPressed} color="bg-linear-to-r from-primary-start to-primary" />
    </ButtonRow>
  );
}
