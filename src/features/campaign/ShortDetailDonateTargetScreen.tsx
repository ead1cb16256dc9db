import { useEffect, type ReactNode } from "react";
import IconPlace from "~icons/tabler/map-pin-filled";
import { useRecord } from "../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { ButtonRow } from "../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../widgets/buttons/SecondaryButton.tsx";
import { handleTapLink } from "../../widgets/handleTapLink.ts";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { useLeaveDeleted } from "../../widgets/pages/useLeaveDeleted.ts";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import { ExpandableText } from "../../widgets/texts/ExpandableText.tsx";
import { Name } from "../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../widgets/texts/SectionHeading.tsx";
import { openDonateCompanion } from "../donation/routes.ts";
import { campaignMarker } from "../map/LocationMarker.ts";
import { openSituationDirection } from "../map/routes.ts";
import { isGone } from "../things/gone.ts";
import { campaigns } from "./campaigns.ts";
import { CategoryTags } from "./cards/CategoryTags.tsx";
import { HeaderPart } from "./cards/HeaderPart.tsx";
import { FundraiserCompanionWidget } from "./detail/FundraiserCompanionWidget.tsx";
import { donateTargetProvider } from "./DonateTargetViewModel.ts";
import { isOver } from "./progress.ts";
import type { DonateTargetNullable } from "./records.ts";
import { openDonateTargetDetail } from "./routes.ts";

interface Props {
  readonly campaign: DonateTargetNullable;
}

/** The ways on: there, and to help or, once it is over, to its whole page. */
function NavigationButtons({ campaign }: Props): ReactNode {
  const { id, owner } = campaign;
  const donate = owner && (() => void openDonateCompanion({ userId: owner.id, donateTargetId: id }));
  return (
    <ButtonRow className="mt-3">
      <SecondaryButton
        text={t("base.view_direction")}
        onPressed={() =>
          void openSituationDirection({ destinationMarker: campaignMarker(campaign), showMyLocationChoice: false })
        }
      />
      {isOver(campaign) ? (
        <PrimaryButton
          text={t("base.view_detail")}
          onPressed={() => void openDonateTargetDetail({ donateTargetId: id })}
        />
      ) : (
        <PrimaryButton text={t("donation.donate")} onPressed={donate ?? undefined} />
      )}
    </ButtonRow>
  );
}

function Summary({ campaign }: Props): ReactNode {
  const { name, address, owner, photo } = campaign;
  return (
    <>
      <h2 className="text-display-large text-18">{name}</h2>
      <p className="text-headline-small mt-2 flex items-start gap-1 wrap-anywhere">
        <IconPlace className="mt-0.5 size-4 shrink-0" />
        {address}
      </p>
      <p className="text-headline-small mt-1">
        {t("donate-details.created-by")}{" "}
        <Name lines={2} verified={owner?.verified}>
          {owner?.fullname}
        </Name>
      </p>
      <NavigationButtons campaign={campaign} />
      <div className="relative mt-4">
        <Picture photo={photo} width={343} height={222} className="aspect-343/222 h-auto w-full rounded-lg" />
        <div className="absolute inset-x-4 bottom-4">
          <CategoryTags {...campaign} />
        </div>
      </div>
      <div className="mt-4">
        <HeaderPart campaign={campaign} />
      </div>
    </>
  );
}

/** A campaign in short, as somebody finds it on the map. */
export default function ShortDetailDonateTargetScreen({ campaign: picked }: Props): ReactNode {
  const model = useViewModel(donateTargetProvider(picked.id));
  const { value, hasArrived, failure } = useViewState(model.campaign, (state) => state);
  const whole = useRecord(campaigns, value);
  const companions = useViewState(model.companions, (state) => state.value);
  // By its owner, on the pages that this one leads to.
  useLeaveDeleted(useRecord(campaigns, picked) === undefined);
  useEffect(() => {
    void model.campaign.load();
    void model.companions.load();
  }, [model]);

  const campaign = { ...picked, ...whole };
  return (
    <>
      <MAppBar title={t("short-ddnt.short")} centerTitle />
      {!hasArrived && failure === undefined ? (
        <LoadingIndicator />
      ) : isGone("donateTarget", failure) ? (
        <ErrorContent type="NOT_FOUND" onReload={() => void model.campaign.load()} />
      ) : (
        <div className="min-h-0 grow overflow-y-auto px-4 pt-2 pb-safe">
          <Summary campaign={campaign} />
          {whole && companions && (
            <FundraiserCompanionWidget companions={companions} campaign={whole} isWhole={hasArrived} isOwner={false} />
          )}
          <SectionHeading title={t("donate-details.story")} />
          <ExpandableText
            text={campaign.description ?? ""}
            collapsedMaxLines={5}
            onTapLink={(address) => void handleTapLink(address)}
          />
          <button
            type="button"
            onClick={() => void openDonateTargetDetail({ donateTargetId: picked.id })}
            className="text-title-small mx-auto my-4 block min-h-10 px-4"
          >
            {t("base.view_detail")}
          </button>
        </div>
      )}
    </>
  );
}
