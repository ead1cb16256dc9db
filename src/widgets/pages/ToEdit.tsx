import { useEffect, type ReactNode } from "react";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { MAppBar } from "../bars/MAppBar.tsx";
import { ErrorScreen } from "./ErrorScreen.tsx";
import { errorScreenType } from "./errorScreenType.ts";
import { LoadingIndicator } from "./LoadingIndicator.tsx";

interface Props<Value> {
  readonly load: () => Loaded<Value>;
  /** What the bar says until it is there. */
  readonly title: string;
  readonly children: (value: Value) => ReactNode;
}

/** Gives an editor what it is to change: at once what is known to be new, anything else when it is loaded. */
export function ToEdit<Value>({ load, title, children }: Props<Value>): ReactNode {
  const loaded = useOwnViewModel(load);
  const { value, failure } = useViewState(loaded, (state) => state);
  useEffect(() => {
    if (!loaded.state.value) void loaded.load();
  }, [loaded]);
  if (value) return children(value);
  const failed = errorScreenType(failure);
  if (failed) return <ErrorScreen type={failed} onReload={() => void loaded.load()} />;
  return (
    <>
      <MAppBar title={title} />
      <LoadingIndicator />
    </>
  );
}
