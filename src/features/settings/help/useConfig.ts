import { useEffect } from "react";
import type { Config } from "../../../core/records/config.ts";
import { configViewModelProvider } from "../../../core/records/ConfigViewModel.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";

/** What the operator has set. It is asked for again where none is known yet. */
export function useConfig(): Config | undefined {
  const model = useViewModel(configViewModelProvider);
  useEffect(() => {
    if (!model.state.config) void model.fetchConfig();
  }, [model]);
  return useViewState(model, (state) => state.config);
}
