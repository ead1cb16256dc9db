import type { ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/charity_journey_target_empty.svg";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ItemCharityJourney } from "../../journey/cards/ItemCharityJourney.tsx";
import { journeys as stops } from "../../journey/journeys.ts";
import type { CharityJourneyList, CharityJourneyModel } from "../../journey/records.ts";
import { openAddCharityJourney, openDetailCharity, openDetailCharityJourney } from "../../journey/routes.ts";
import { shareCharityToFeed } from "../../journey/shareCharity.tsx";
import { MOST } from "../DonateTargetViewModel.ts";
import { DetailEmptyListWidget } from "./DetailEmptyListWidget.tsx";
import type { PartProps } from "./parts.ts";

interface StopProps {
  readonly sent: CharityJourneyModel;
  readonly position: number;
  readonly isOwner: boolean;
}

function Stop({ sent, position, isOwner }: StopProps): ReactNode {
  const journey = useRecord(stops, sent);
  if (!journey) return null;
  return (
    <ItemCharityJourney
      position={position}
      journey={journey}
      onTap={() => void openDetailCharity({ journeyId: journey.id, index: position + 1, isOwner })}
      onShare={isOwner && !journey.shared ? () => shareCharityToFeed(journey, position) : undefined}
    />
  );
}

interface Props extends PartProps {
  /** The first stops. */
  readonly journeys: CharityJourneyList;
}

/** Where a campaign has taken its help. */
export function CharityJourneyPart({ journeys, campaign, isOwner }: Props): ReactNode {
  const { list, count } = journeys;
  if (list.length === 0 && !isOwner) return null;
  const theirs = { donateTargetId: campaign.id, campaignCreatedTime: campaign.createdTime };
  return (
    <section>
      <SectionHeading
        title={t("charity-journey.charity-journey")}
        count={count || undefined}
        link={list.length > 0 ? t("base.show-all") : undefined}
        onTap={() => void openDetailCharityJourney({ ...theirs, ownerId: campaign.owner.id })}
      />
      {list.length > 0 ? (
        <div className="space-y-2">
          {list.slice(0, MOST.journeys).map((stop, index) => (
            <Stop key={stop.id ?? index} sent={stop} position={index} isOwner={isOwner} />
          ))}
        </div>
      ) : (
        <DetailEmptyListWidget
          title={t("charity-journey.empty-list-charity")}
          description={t("charity-journey.description-empty-list-charity")}
          buttonText={t("charity-journey.add-new-charity")}
          image={emptyPicture}
          onTap={() => void openAddCharityJourney({ ...theirs, showsJourney: true })}
        />
      )}
    </section>
  );
}
