import type { Route } from "../../../core/navigation/navigator.ts";

/**
 * Closes the page that asked for a one-time code with the page that follows it, and with the same result. The code has
 * done its part by then, so whoever goes back skips the page.
 */
export function leaveTogether<Result>(codePage: Route<Result>, nextPage: Promise<Result | undefined>): void {
  void nextPage.then((result) => codePage.close(result));
}
