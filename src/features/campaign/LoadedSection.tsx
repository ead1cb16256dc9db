import type { ReactNode } from "react";
import type { Loaded } from "../../core/Loaded.ts";
import { t } from "../../core/texts.ts";
import { useViewState } from "../../core/ViewModel.ts";
import { SectionHeading } from "./SectionHeading.tsx";

interface FailureProps {
  readonly title: string;
  readonly onRetry: () => void;
}

interface MissingProps extends FailureProps {
  /** It is being loaded again. */
  readonly loading: boolean;
}

/** Stands where a part of the page would be that didn't load. */
export function MissingSection({ title, onRetry, loading }: MissingProps): ReactNode {
  return (
    <section className="mt-4">
      <SectionHeading title={title} />
      <p className="text-headline-medium flex min-h-10 items-center gap-4">
        {t(loading ? "base.loading" : "base.fail_to_load")}
        {!loading && (
          <button type="button" className="text-title-small min-h-10" onClick={onRetry}>
            {t("base.retry")}
          </button>
        )}
      </p>
    </section>
  );
}

interface Props<Value> extends FailureProps {
  readonly of: Loaded<Value>;
  readonly children: (value: Value) => ReactNode;
}

/** A part of the page that loads, and may fail, by itself. What has loaded once stays. */
export function LoadedSection<Value>({ of, children, ...failed }: Props<Value>): ReactNode {
  const { value, failure, loading } = useViewState(of, (state) => state);
  if (value !== undefined) return children(value);
  return (loading || failure !== undefined) && <MissingSection loading={loading} {...failed} />;
}
