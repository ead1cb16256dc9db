import type { ComponentType } from "react";
// Shows one shared widget at a time, to try it by hand and in tests: /e2e/gallery.html?NAME
import { createRoot } from "react-dom/client";
import { App } from "../../src/app/App.tsx";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { openPreferences } from "../../src/core/preferences.ts";
import { prepareTransport } from "../../src/core/server/transport.ts";
import { loadTexts, withTexts } from "../../src/core/texts.ts";
import { preferenceStore } from "../../src/platform/preferenceStore.ts";
import { phoneTransport } from "../../src/platform/transfer/transport.ts";
import "../../src/theme.css";

/** Each file here named after a widget exports the component that tries it. */
const examples = import.meta.glob<{ default: ComponentType }>("./*.example.tsx");

async function start(): Promise<void> {
  prepareTransport(phoneTransport);
  await openPreferences(await preferenceStore());
  await loadTexts();
  const name = location.search.slice(1).split("&")[0];
  const load = examples[`./${name}.example.tsx`];
  const Example = load
    ? (await withTexts(load)).default
    : () => Object.keys(examples).map((each) => <p key={each}>{each}</p>);
  navigator.open(<Example />, { name: "/gallery" });
  createRoot(document.getElementById("root")!).render(<App />);
}

// Not awaited: the examples use what is built into this very file, and would wait for it.
void start();
