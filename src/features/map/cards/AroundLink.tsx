import { useEffect, useState, type ReactNode } from "react";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { MapType } from "../enumerations.ts";
import { MapClient, type Around } from "../MapClient.ts";
import { openCampaignAround, openSituationAround } from "../routes.ts";

interface Props {
  readonly type: MapType;
  readonly around: Around;
  readonly isUrgent: boolean;
}

/** Leads to what else lies around a place, where there is anything. It keeps its room while that is counted. */
export function AroundLink({ type, around, isUrgent }: Props): ReactNode {
  const [asked] = useState(around);
  const count = useOwnViewModel(() => new Loaded(() => MapClient.getArounds(type, asked)));
  useEffect(() => void count.load(), [count]);
  const number = useViewState(count, (state) => state.value) ?? 0;
  const isCampaigns = type === "DONATE_TARGET";
  const open = () => void (isCampaigns ? openCampaignAround({ ...asked, isUrgent }) : openSituationAround(asked));
  return (
    <div className="flex h-10 justify-center">
      {number > 0 && (
        <button type="button" onClick={open} className="text-title-small px-4">
          {t(isCampaigns ? "map.watch-campaign-around" : "map.watch-situations-around")} ({number})
        </button>
      )}
    </div>
  );
}
