import type { Page } from "@playwright/test";
import { connectPhone } from "./phoneNetwork.ts";
import { phonePlugins } from "./phonePlugins.ts";

/** What the app runs on, for tests that hold for both. */
export const PHONES = ["android", "ios"] as const;

const BRIDGES = {
  android: "node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js",
  ios: "node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js",
};

interface Phone {
  readonly platform?: (typeof PHONES)[number];
  /** What plugins answer, by "Plugin.method"; the others answer nothing. */
  readonly answers?: Record<string, unknown>;
  /** Methods that answer only when the test says so, by `shell.tell("Plugin.method", answer)`. */
  readonly late?: readonly string[];
  /**
   * What the phone has for the app at first, by addresses such as "file:///phone/CACHE/photo.jpg". Of Android's photos the
   * app learns "content://…", of an iPhone's the id behind "photos://".
   */
  readonly files?: Record<string, { readonly type: string; readonly content: Buffer }>;
  /** Events that happened before the app could listen, by "Plugin.event". */
  readonly waiting?: Record<string, unknown>;
}

interface Call {
  readonly callbackId: string;
  readonly pluginId: string;
  readonly methodName: string;
  readonly options: Record<string, unknown>;
}

declare global {
  /** What the page's side of the shell did and can be told. */
  var shell: {
    readonly calls: Record<string, Record<string, unknown>[]>;
    /** As in `Phone`, for what comes from now on. */
    readonly answers: Record<string, unknown>;
    /** What the phone really does when it is called, unless there is an answer for it, by "Plugin.method". */
    readonly abilities: Record<string, (options: never) => unknown>;
    tell(event: string, data: unknown): void;
  };
}

/** The page's side of the shell, before its bridge. */
function prepareBridge({
  platform,
  plugins,
  answers = {},
  late = [],
  waiting = {},
}: Phone & { readonly plugins: ReturnType<typeof phonePlugins> }): void {
  const listeners: Record<string, string[]> = {};
  const bridge = () => (globalThis as unknown as { Capacitor: { fromNative(answer: object): void } }).Capacitor;
  const reply = (callbackId: string, result: object) =>
    setTimeout(() => bridge().fromNative({ callbackId, ...structuredClone(result) }));
  const answer = (callbackId: string, data: unknown) => reply(callbackId, { success: true, data });

  const receive = async ({ callbackId, pluginId, methodName, options }: Call) => {
    const name = `${pluginId}.${methodName}`;
    (shell.calls[name] ??= []).push(options);
    const method = plugins.find((plugin) => plugin.name === pluginId)?.methods.find((each) => each.name === methodName);
    if (method?.rtype === "promise" && !late.includes(name)) {
      const ability = shell.abilities[name] ?? (() => ({}));
      try {
        answer(callbackId, name in answers ? answers[name] : ((await ability(options as never)) ?? {}));
      } catch (failure) {
        const { message, code } = failure as { message: string; code?: string };
        reply(callbackId, { success: false, error: { message, code } });
      }
      return;
    }
    const event = methodName === "addListener" ? `${pluginId}.${String(options.eventName)}` : name;
    (listeners[event] ??= []).push(callbackId);
    if (event in waiting) answer(callbackId, waiting[event]);
    delete waiting[event];
  };
  globalThis.shell = {
    calls: {},
    answers,
    abilities: {},
    tell: (event, data) => listeners[event]?.forEach((callbackId) => answer(callbackId, data)),
  };
  const way =
    platform === "ios"
      ? {
          webkit: { messageHandlers: { bridge: { postMessage: (call: Call) => void receive(structuredClone(call)) } } },
        }
      : { androidBridge: { postMessage: (call: string) => void receive(JSON.parse(call) as Call) } };
  Object.assign(globalThis, way, { Capacitor: { Plugins: {}, PluginHeaders: plugins } });
}

/**
 * Lets the page run as in the app for a phone: with the shell's real bridge. Behind it, the phone only keeps files and
 * sends requests.
 */
export async function becomePhone(page: Page, phone: Phone = {}): Promise<void> {
  const { platform = "android", files = {} } = phone;
  const { answers, late, waiting } = phone;
  await page.addInitScript(prepareBridge, { answers, late, waiting, platform, plugins: phonePlugins(platform) });
  await page.addInitScript({ path: BRIDGES[platform] });
  const given = Object.entries(files).map(
    ([address, { type, content }]) => [address, type, content.toString("base64")] as const,
  );
  await page.addInitScript(connectPhone, given);
}
