import type { ReactNode } from "react";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useRecord, type Records } from "../../core/state/Records.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { useBackOnline } from "../../widgets/pages/useBackOnline.ts";

interface Props<Item extends { readonly id: string }> {
  readonly of: Loaded<Item>;
  readonly records: Records<Item>;
  readonly onReload: () => void;
  readonly children: (newest: Item) => ReactNode;
}

/**
 * A record below its page's bar, once all of it is there. It stays when loading it again fails, unless the server no longer
 * has it.
 */
export function LoadedRecord<Item extends { readonly id: string }>({
  of,
  records,
  onReload,
  children,
}: Props<Item>): ReactNode {
  const { value, failure } = useViewState(of, (state) => state);
  const newest = useRecord(records, value);
  const error = value && !newest ? "NOT_FOUND" : errorScreenType(failure);
  const stays = newest !== undefined && records.isWhole(newest.id) && error !== "NOT_FOUND";
  useBackOnline(stays && error === "NO_INTERNET", onReload);
  if (stays) return children(newest);
  if (!error) return <LoadingIndicator />;
  return (
    <div className="min-h-0 grow overflow-y-auto">
      <ErrorContent type={error} onReload={onReload} />
    </div>
  );
}
