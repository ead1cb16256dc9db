import type { ReactNode } from "react";
import { navigator, type Route } from "../core/navigator.ts";
import { GeneralDialog, type GeneralDialogOptions } from "./GeneralDialog.tsx";

/** Opens a dialog that neither the back button nor a tap outside closes. */
export function openDialog<Result = void>(dialog: ReactNode): Route<Result> {
  return navigator.open<Result>(dialog, { kind: "dialog", mayLeave: () => false });
}

/** Tells or asks something. What a button's action gives to `close` is the route's `result`. */
export function showGeneralDialog<Result = void>(options: GeneralDialogOptions<Result>): Route<Result> {
  return openDialog<Result>(<GeneralDialog<Result> {...options} />);
}
