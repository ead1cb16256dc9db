import { navigator, type Route } from "../core/navigation/navigator.ts";
import { logEvent } from "../platform/analytics/analytics.ts";

/** Tells which page people see, now and whenever another one takes its place. */
export function followScreens(): void {
  let shown: Route | undefined;
  const follow = () => {
    const { topPage } = navigator;
    if (topPage === shown) return;
    shown = topPage;
    if (shown?.name) logEvent("screen_view", { screen_name: shown.name });
  };
  navigator.watch(follow);
  follow();
}
