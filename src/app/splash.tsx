import { openMainMenu } from "../core/navigation/mainMenu.ts";
import { navigator } from "../core/navigation/navigator.ts";
import { page } from "../core/navigation/page.tsx";
import { preference } from "../core/preferences.ts";
import * as s from "../core/schema.ts";
import { SplashScreen } from "./SplashScreen.tsx";

/** Whether the introduction has been read to its end, once and for all. */
const viewedIntro = preference("viewedIntro", s.boolean);

const onBoarding = page<{ onDone: () => void }>("/onboarding", () => import("./OnBoardingScreen.tsx"));

function finishIntroduction(): void {
  viewedIntro.set(true);
  openMainMenu();
}

/** The plain start: the splash shows for a moment, while what comes after it loads beneath. */
export function openSplash(): void {
  if (viewedIntro.get()) openMainMenu();
  else navigator.restart(onBoarding.element({ onDone: finishIntroduction }), { name: onBoarding.routeName });
  navigator.open(<SplashScreen />, { kind: "overlay", name: "/splash", mayLeave: () => false });
}
