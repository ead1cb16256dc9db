import { navigator, type Route } from "../../core/navigation/navigator.ts";
import { askedTwice } from "../../core/state/Form.ts";
import { t } from "../../core/texts.ts";
import { LoadingScreen } from "./LoadingScreen.tsx";
import { showWarningMessage } from "./messages.tsx";

/** So many milliseconds its user waits before they may go on with something else. */
export const PATIENCE = 5000;

let running = 0;
let overlay: Route | undefined;

function cover(): void {
  // A dialog that opened during earlier work lies above the overlay; what starts now blocks it as well.
  if (overlay && overlay === navigator.top) return;
  takeDown();
  const since = Date.now();
  const shown = navigator.open(<LoadingScreen patience={PATIENCE} />, {
    kind: "overlay",
    name: "/loading",
    mayLeave: () => Date.now() - since >= PATIENCE,
  });
  overlay = shown;
  void shown.result.then(() => {
    if (overlay !== shown) return;
    overlay = undefined;
    showWarningMessage(t("base.goes-on"));
  });
}

function takeDown(): void {
  const shown = overlay;
  overlay = undefined;
  shown?.close();
}

// Whoever asks for the same again goes on waiting for it.
askedTwice.sub(() => running > 0 && cover());

/**
 * Blocks the screen while something runs, however it ends. Work at the same time shares one overlay. It can be left after a
 * few seconds: the work then goes on, and tells what comes of it as ever.
 */
export async function whileLoading<Result>(work: () => Promise<Result>): Promise<Result> {
  running++;
  cover();
  try {
    return await work();
  } finally {
    running--;
    if (running === 0) takeDown();
  }
}
