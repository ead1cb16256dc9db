import type { ReactNode } from "react";
import type { Position } from "../../../core/records/Position.ts";
import { t } from "../../../core/texts.ts";
import { ShortCampaignList } from "../../campaign/ShortCampaignList.ts";
import { CampaignWidget } from "../cards/CampaignWidget.tsx";
import { MapClient } from "../MapClient.ts";
import { AroundList } from "./AroundList.tsx";

interface Props {
  readonly categoryIds: readonly string[];
  readonly position?: Position | undefined;
  /** Left out. */
  readonly id?: string;
  readonly isUrgent: boolean;
}

/** The campaigns around a place, or all urgent ones when those are wanted or no place is known. */
export default function CampaignAroundScreen({ categoryIds, position, id = "", isUrgent }: Props): ReactNode {
  const place = isUrgent ? undefined : position;
  return (
    <AroundList
      title={t(place ? "map.campaign-around" : "map.campaign-urgent")}
      counted="map.campaign"
      create={() =>
        new ShortCampaignList(
          place ? MapClient.campaignsAround({ id, position: place, categoryIds }) : MapClient.getUrgent(),
        )
      }
    >
      {(campaign) => (
        <div className="px-4 pb-6">
          <CampaignWidget campaign={campaign} isUrgent={!place} />
        </div>
      )}
    </AroundList>
  );
}
