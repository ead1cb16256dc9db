import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { EditButton } from "./EditButton.tsx";
import { LoadedSituation } from "./LoadedSituation.tsx";
import { SituationCampaigns } from "./SituationCampaigns.tsx";
import { SituationComments } from "./SituationComments.tsx";
import { SituationHeader } from "./SituationHeader.tsx";
import { SituationInformation } from "./SituationInformation.tsx";

/** One person or household in need: how they live, who can tell more, and which campaigns help. */
export default function DetailSituationScreen({ situationId }: { situationId: string }): ReactNode {
  const viewerId = useUserLogged()?.id;
  return (
    <LoadedSituation id={situationId}>
      {(situation, missing) => {
        const isWhole = situation?.donateTargets !== undefined;
        const isOwner = viewerId !== undefined && viewerId === situation?.userId;
        return (
          <>
            <MAppBar
              title={t("situation.detail-situation")}
              actions={isWhole && isOwner && <EditButton situation={situation} />}
            />
            <div className="flex min-h-0 grow flex-col overflow-y-auto pb-safe">
              {situation && <SituationHeader situation={situation} />}
              {isWhole ? (
                <>
                  <SituationInformation situation={situation} />
                  <SituationCampaigns situation={situation} />
                  <SituationComments situation={situation} />
                </>
              ) : (
                missing
              )}
            </div>
          </>
        );
      }}
    </LoadedSituation>
  );
}
