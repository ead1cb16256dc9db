import type { ReactNode } from "react";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { LoadingIndicator } from "./LoadingIndicator.tsx";

interface MissingProps {
  /** Nothing while it is still on its way. */
  readonly failure: unknown;
  readonly onRetry: () => void;
}

/** Stands where something isn't there yet: tells so, or offers to try again. */
export function MissingContent({ failure, onRetry }: MissingProps): ReactNode {
  if (failure === undefined) return <LoadingIndicator />;
  return (
    <p role="alert" className="text-headline-medium m-auto flex min-h-20 items-center gap-4">
      {t("base.fail_to_load")}
      <button type="button" className="text-title-small min-h-10" onClick={onRetry}>
        {t("base.retry")}
      </button>
    </p>
  );
}

interface Props<Value> {
  readonly of: Loaded<Value>;
  readonly children: (value: Value) => ReactNode;
}

/** Something that loads by itself within a sheet. */
export function LoadedContent<Value>({ of, children }: Props<Value>): ReactNode {
  const { value, failure } = useViewState(of, (state) => state);
  return value === undefined ? <MissingContent failure={failure} onRetry={() => void of.load()} /> : children(value);
}
