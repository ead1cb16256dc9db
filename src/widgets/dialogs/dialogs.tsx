import type { ReactNode } from "react";
import { navigator, type OpenOptions, type Route } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { CountdownPopUp, type CountdownPopUpOptions } from "./CountdownPopUp.tsx";
import type { DialogAction } from "./DialogButtons.tsx";
import { DialogEmptyView } from "./DialogEmptyView.tsx";
import { DialogFrame } from "./DialogFrame.tsx";
import { GeneralDialog, type GeneralDialogOptions } from "./GeneralDialog.tsx";

type Place = Pick<OpenOptions, "staysOnTop">;

/** Opens a dialog that neither the back button nor a tap outside closes. */
export function openDialog<Result = void>(dialog: ReactNode, place: Place = {}): Route<Result> {
  return navigator.open<Result>(dialog, { ...place, kind: "dialog", mayLeave: () => false });
}

/** Tells or asks something. What a button's action gives to `close` is the route's `result`. */
export function showGeneralDialog<Result = void>(options: GeneralDialogOptions<Result>, place?: Place): Route<Result> {
  return openDialog<Result>(<GeneralDialog<Result> {...options} />, place);
}

/** Asks for a decision. True when the main button was chosen. It goes away when it is `outdated`, as if nothing was decided. */
export async function ask(
  question: Omit<GeneralDialogOptions<boolean>, "onOk">,
  place?: Place,
  outdated?: Promise<unknown>,
): Promise<boolean> {
  const dialog = showGeneralDialog<boolean>({ ...question, onOk: (close) => close(true) }, place);
  void outdated?.then(() => dialog.close());
  return (await dialog.result) === true;
}

/** Tells how long something is locked. */
export function showCountdownDialog(options: CountdownPopUpOptions): Route {
  return openDialog(<CountdownPopUp {...options} />);
}

interface OneButton {
  readonly btnText: string;
  readonly btnPressed: DialogAction;
}

export function showCountdownDialogOne({
  btnText,
  btnPressed,
  ...options
}: OneButton & Pick<CountdownPopUpOptions, "duration" | "icon" | "message" | "title">): Route {
  return showCountdownDialog({ ...options, rightBtnText: btnText, rightBtnPressed: btnPressed });
}

/** Says that nothing on the map fits a search. */
export function showDialogSearchMapEmpty(): Route {
  return openDialog(
    <DialogFrame name={t("base.empty-list-bank")}>
      <DialogEmptyView />
    </DialogFrame>,
  );
}
