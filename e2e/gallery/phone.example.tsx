/*
 * Writes a log of what the platform reports: first the link and message that launched the app,
 * then those that arrive while it runs. One effect sets up all the listeners in turn, and each
 * report becomes a line of the list.
 */
import { useEffect, useState, type ReactNode } from "react";
import { settings } from "../../src/core/settings.ts";
import { listenToBackButton } from "../../src/platform/backButton.ts";
import { listenToLinks, takeLaunchLink } from "../../src/platform/links.ts";
import { listenToPush, takeLaunchMessage } from "../../src/platform/push/push.ts";
import { openWebPage } from "../../src/widgets/pages/webPage.ts";

/** Tells what the phone told the app, in order. */
export default function Phone(): ReactNode {
  const [told, setTold] = useState<readonly string[]>([]);
  useEffect(() => {
    // Adds to the latest list through an updater, because the listeners keep this first `add` and
    // a captured `told` would stay empty.
    const add = (what: string, value: unknown) => setTold((all) => [...all, `${what}: ${JSON.stringify(value)}`]);
    async function start(): Promise<void> {
      add("launch link", await takeLaunchLink());
      add("launch message", (await takeLaunchMessage())?.data);
      await listenToBackButton();
      listenToLinks((link) => add("link", link));
      await listenToPush({ received: ({ data }) => add("message", data), tapped: ({ data }) => add("tap", data) });
      // Comes after the push listeners are in place, so whoever sends a link or message can wait
      // for this line.
      add("ready", true);
    }
    void start();
  }, []);
  return (
    <div className="p-4">
      <button onClick={() => void openWebPage({ url: `${settings.web_url}/faq-embed`, title: "FAQ" })}>FAQ</button>
      <ol>
        {told.map((line) => (
          <li key={line}>{line}</li>
        ))}
      </ol>
    </div>
  );
}
