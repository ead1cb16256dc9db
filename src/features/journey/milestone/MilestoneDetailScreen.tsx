import { useEffect, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { BackButton } from "../../../widgets/bars/BackButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../../widgets/pages/refreshPage.ts";
import { useLeaveDeleted } from "../../../widgets/pages/useLeaveDeleted.ts";
import { PostFooter } from "../../feed/cards/PostFooter.tsx";
import { PostHeader } from "../../feed/cards/PostHeader.tsx";
import { useBlocked } from "../../profile/follows.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { MilestoneContent } from "../cards/MilestoneContent.tsx";
import { milestones } from "../milestones.ts";
import type { MilestoneModel } from "../records.ts";

function Content({ milestone }: { readonly milestone: MilestoneModel }): ReactNode {
  const object = { kind: "milestone", record: milestone } as const;
  return (
    <div>
      <div className="flex pt-4 pr-4 pb-3">
        <div className="flex h-10 w-14 shrink-0 items-center justify-center">
          <BackButton />
        </div>
        <PostHeader object={object} isTitle />
      </div>
      <MilestoneContent data={milestone} />
      <PostFooter object={object} detailMode />
    </div>
  );
}

/** One milestone on a page of its own. */
export default function MilestoneDetailScreen({ milestoneId }: { readonly milestoneId: string }): ReactNode {
  const model = useOwnViewModel(() => loadedObject("milestone", milestoneId));
  const { value, failure } = useViewState(model, (state) => state);
  const milestone = useRecord(milestones, value);
  const isBlocked = useBlocked(milestone?.owner?.id ?? undefined);
  useEffect(() => void model.load(), [model]);

  useLeaveDeleted(value !== undefined && milestone === undefined);

  // Lists may leave out some of what it says.
  const shown = milestones.isWhole(milestoneId) ? milestone : undefined;

  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={shown !== undefined}
      isGone={isBlocked}
      onReload={() => void model.load()}
    >
      {shown ? (
        <RefreshArea onRefresh={() => refreshPage(() => model.load(), model)} className="grow pt-safe pb-safe">
          <Content milestone={shown} />
        </RefreshArea>
      ) : (
        <>
          <MAppBar />
          <LoadingIndicator />
        </>
      )}
    </ErrorScreenContainer>
  );
}
