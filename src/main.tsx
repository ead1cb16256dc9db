import { createRoot } from "react-dom/client";
import { App } from "./app/App.tsx";
import { start } from "./app/start.tsx";
import { listenToBackButton } from "./platform/backButton.ts";
import { hideLaunchScreen } from "./platform/launchScreen.ts";
import "./theme.css";

await start();
createRoot(document.getElementById("root")!).render(<App />);
void hideLaunchScreen();
void listenToBackButton();
