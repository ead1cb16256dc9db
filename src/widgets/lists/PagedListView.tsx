import { useLayoutEffect, useRef, type ReactNode, type Ref } from "react";
import { t } from "../../core/texts.ts";
import { showFailure } from "../dialogs/errorDialogs.tsx";
import { PagedRows, type PagedRowsProps } from "./PagedRows.tsx";
import { RefreshArea, type RefreshAreaHandle } from "./RefreshArea.tsx";

interface Props<Item, Cursor> extends PagedRowsProps<Item, Cursor> {
  readonly ref?: Ref<RefreshAreaHandle>;
  /** Scrolls along above the rows. */
  readonly head?: ReactNode;
  /** Loads the head anew when the user pulls the list down. */
  readonly onRefresh?: () => Promise<unknown>;
  /** Off: pulling it down does nothing. */
  readonly canRefresh?: boolean;
  readonly className?: string;
}

/** A list that arrives in pages and fills its place: pull it down to load it anew, scroll on for more. */
export function PagedListView<Item, Cursor>({
  ref,
  head,
  onRefresh,
  canRefresh = true,
  className = "grow",
  ...rows
}: Props<Item, Cursor>): ReactNode {
  /** Somebody who has left, or whom an error page tells already, needn't hear of a refresh that failed. */
  const isShown = useRef(false);
  useLayoutEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const refresh = async () => {
    await Promise.all([onRefresh?.(), rows.list.reload()]);
    const { items, failure } = rows.list.state;
    if (isShown.current && items && failure !== undefined) showFailure(failure, t("base.fail_to_load"));
  };
  /** What failed with the rows comes with them. */
  const reload = () => {
    void onRefresh?.();
    void rows.list.retry();
  };
  return (
    <RefreshArea ref={ref} onRefresh={canRefresh ? refresh : undefined} className={className}>
      {head}
      <PagedRows onReload={reload} {...rows} />
    </RefreshArea>
  );
}
