import { useEffect, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { MissingContent } from "../../../widgets/pages/LoadedContent.tsx";
import { detailSituation } from "../detailSituation.ts";
import { situations, type KnownSituation } from "../situations.ts";

interface Props {
  readonly id: string;
  /**
   * Draws its newest version. What only a list has brought so far lacks the campaigns that help: in their place stands
   * what tells that they are on their way, or didn't come.
   */
  readonly children: (situation: KnownSituation | undefined, missing: ReactNode) => ReactNode;
}

/** Loads a situation anew for a page that is about it, or tells why it can't be shown. */
export function LoadedSituation({ id, children }: Props): ReactNode {
  const loaded = useViewModel(detailSituation(id));
  const { value, failure } = useViewState(loaded, (state) => state);
  const situation = useRecord(situations, value);
  useEffect(() => void loaded.load(), [loaded]);

  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={situation !== undefined}
      isGone={value !== undefined && situation === undefined}
      onReload={() => void loaded.load()}
      backToHome
    >
      {children(situation, <MissingContent failure={failure} onRetry={() => void loaded.load()} />)}
    </ErrorScreenContainer>
  );
}
