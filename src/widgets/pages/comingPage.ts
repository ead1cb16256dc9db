import { page } from "../../core/page.tsx";

/** The opener of a page that isn't written yet: it already takes what the page will need, and says so to the user. */
export function comingPage<Props extends object = object>(name: string) {
  return page<Props>(name, () => import("./ComingScreen.tsx"));
}
