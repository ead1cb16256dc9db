import { App } from "./app/App.tsx";
import { start } from "./app/start.tsx";
import { whenCodeArrives } from "./core/navigation/page.tsx";
import { startAgain } from "./core/startAgain.ts";
import { whenAtRest } from "./core/timing/whenAtRest.ts";
import { withinTime } from "./core/timing/withinTime.ts";
import { listenToBackButton } from "./platform/backButton.ts";
import { keepFieldInSight, keepScale } from "./platform/keyboard.ts";
import { hideLaunchScreen } from "./platform/launchScreen.ts";
import "./theme.css";

/** Begins once this file has been read: what a phone loads meanwhile shares a piece with it, and would wait for it. */
async function run(): Promise<void> {
  // The app asks for its first page before React is ready to draw it.
  const loadingReact = import("react-dom/client");
  loadingReact.catch(startAgain);
  const startRest = await start();
  const { createRoot } = await loadingReact;
  // The page of a link is drawn at once where its code is nearly there, without a page that says to wait.
  await withinTime(whenCodeArrives(), 100).catch(() => {});
  createRoot(document.getElementById("root")!).render(<App />);
  whenAtRest(startRest, 1000);
  void hideLaunchScreen();
  void listenToBackButton();
  keepScale();
  keepFieldInSight();
}
void run();
