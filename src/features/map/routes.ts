import { page } from "../../core/page.tsx";

/** Gives a `ChosenPlace`, or nothing when the user goes back. */
export const openSearchAddressSituation = page(
  "search-address-situation-screen",
  () => import("./SearchAddressSituationScreen.tsx"),
);
