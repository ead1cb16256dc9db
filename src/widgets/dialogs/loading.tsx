import { navigator, type Route } from "../../core/navigation/navigator.ts";
import { LoadingScreen } from "./LoadingScreen.tsx";

let running = 0;
let overlay: Route | undefined;

/** Blocks the screen while something runs, however it ends. Work at the same time shares one overlay. */
export async function whileLoading<Result>(work: () => Promise<Result>): Promise<Result> {
  running++;
  // A dialog that opened during earlier work lies above the overlay; what starts now blocks it as well.
  if (!overlay || overlay !== navigator.top) {
    overlay?.close();
    overlay = navigator.open(<LoadingScreen />, { kind: "overlay", name: "/loading", mayLeave: () => false });
  }
  try {
    return await work();
  } finally {
    running--;
    if (running === 0) {
      overlay?.close();
      overlay = undefined;
    }
  }
}
