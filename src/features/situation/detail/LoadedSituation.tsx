import { useEffect, type ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { errorScreenType, type ErrorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { detailSituation } from "../detailSituation.ts";
import { situations, type KnownSituation } from "../situations.ts";

interface Props {
  readonly id: string;
  /** Draws its newest version. What only a list has brought so far lacks the campaigns that help. */
  readonly children: (situation: KnownSituation | undefined) => ReactNode;
}

/** Loads a situation anew for a page that is about it, or tells why it can't be shown. */
export function LoadedSituation({ id, children }: Props): ReactNode {
  const loaded = useViewModel(detailSituation(id));
  const { value, failure } = useViewState(loaded, (state) => state);
  const situation = useRecord(situations, value);
  useEffect(() => void loaded.load(), [loaded]);

  const error = (): ErrorScreenType | undefined => {
    if (value && !situation) return "NOT_FOUND";
    const type = errorScreenType(failure);
    return type === "NOT_FOUND" || !situation?.donateTargets ? type : undefined;
  };
  return (
    <ErrorScreenContainer type={error()} onReload={() => void loaded.load()} backToHome>
      {children(situation)}
    </ErrorScreenContainer>
  );
}
