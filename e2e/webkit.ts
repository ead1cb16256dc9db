import { spawn } from "node:child_process";
import { once } from "node:events";
import { writeFile } from "node:fs/promises";
import { type AddressInfo, createServer } from "node:net";
import { setTimeout as wait } from "node:timers/promises";
import { expect, test as base } from "./app.ts";

export { expect } from "./app.ts";

const ELEMENT = "element-6066-11e4-a52e-4f735466cecf"; // how the protocol marks a reference to one
type Element = Record<typeof ELEMENT, string>;

/** Runs in the page: what bears a name, on the page or dialog that the user is on. */
async function find(selector: string, name: string): Promise<HTMLElement | undefined> {
  const layers = document.querySelectorAll("[data-route]:not([inert])");
  const candidates = (layers[layers.length - 1] ?? document).querySelectorAll<HTMLInputElement>(selector);
  const found = [...candidates].find((element) =>
    [element.ariaLabel, element.alt, element.placeholder, element.labels?.[0]?.innerText, element.innerText].some(
      // A star marks what has to be filled in, and a photo's day follows its number.
      (text) =>
        text
          ?.replaceAll(/\s+/g, " ")
          .replace(/ \*$|, (Thứ|Chủ nhật).*/, "")
          .trim() === name,
    ),
  );
  if (!found || found.matches(":disabled")) return undefined;
  found.scrollIntoView({ block: "center" }); // out from under the bars
  // A tap on what is on its way meets something else.
  const place = () => JSON.stringify(found.getBoundingClientRect());
  const before = place();
  await new Promise((resolve) => setTimeout(() => requestAnimationFrame(() => setTimeout(resolve)), 100));
  return place() === before ? found : undefined;
}

/** A page in WebKit, the engine of every browser on an iPhone, steered over its driver's own interface. */
export class WebKitPage {
  private readonly session: string;

  private constructor(session: string) {
    this.session = session;
  }

  static async open(driver: string): Promise<WebKitPage> {
    const { sessionId } = await ask<{ sessionId: string }>(`${driver}/session`, { capabilities: {} });
    const page = new WebKitPage(`${driver}/session/${sessionId}`);
    await ask(`${page.session}/window/rect`, { width: 390, height: 844 });
    return page;
  }

  async goto(url: string): Promise<void> {
    await ask(`${this.session}/url`, { url });
  }

  async goBack(): Promise<void> {
    await ask(`${this.session}/back`, {});
  }

  see(text: string): Promise<void> {
    return this.reach("h1, h2, p, span", text, "displayed");
  }

  press(name: string): Promise<void> {
    return this.reach("button, a, label", name, "click", {});
  }

  fill(name: string, text: string): Promise<void> {
    return this.reach("input, textarea", name, "value", { text });
  }

  /** Waits until something of that name can be had, for as long as Playwright waits for things in Chromium. */
  private async reach(selector: string, name: string, step: string, body?: object): Promise<void> {
    await expect(async () => {
      const request = { script: `return (${String(find)})(...arguments)`, args: [selector, name] };
      const element = await ask<Element | null>(`${this.session}/execute/sync`, request);
      expect(element, `"${name}" is there`).not.toBeNull();
      await ask(`${this.session}/element/${element![ELEMENT]}/${step}`, body);
    }).toPass({ timeout: 15_000, intervals: [50] });
  }

  async screenshot(): Promise<Buffer> {
    return Buffer.from(await ask<string>(`${this.session}/screenshot`), "base64");
  }

  async close(): Promise<void> {
    await fetch(this.session, { method: "DELETE" });
  }
}

async function ask<Value>(address: string, body?: object): Promise<Value> {
  const answer = await fetch(address, body && { method: "POST", body: JSON.stringify(body) });
  const { value } = (await answer.json()) as { value: Value & { error?: string } };
  if (!answer.ok) throw new Error(`WebKit says: ${value.error}`);
  return value;
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, "127.0.0.1");
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}

/** Starts the driver, on a screen that nobody looks at. */
async function startDriver(): Promise<{ driver: string; stop: () => void }> {
  const screen = spawn("Xvfb", ["-displayfd", "3", "-nolisten", "tcp"], {
    stdio: ["ignore", "ignore", "ignore", "pipe"],
  });
  const [display] = await once(screen.stdio[3]!, "data");
  const port = await freePort();
  const env = { ...process.env, DISPLAY: `:${String(display).trim()}` };
  const driver = spawn("WebKitWebDriver", [`--port=${port}`], { env, stdio: "ignore" });
  const address = `http://127.0.0.1:${port}`;
  while (!(await fetch(`${address}/status`).catch(() => undefined))) await wait(50);
  return { driver: address, stop: () => [driver, screen].forEach((process) => process.kill()) };
}

export const test = base.extend<{ webkit: WebKitPage }>({
  webkit: async ({}, use, info) => {
    const { driver, stop } = await startDriver();
    try {
      const page = await WebKitPage.open(driver);
      await use(page);
      if (info.error) await writeFile(info.outputPath("webkit.png"), await page.screenshot());
      await page.close();
    } finally {
      stop();
    }
  },
});
