import type { Page } from "@playwright/test";
import { androidPlugins } from "./androidPlugins.ts";

interface Phone {
  /** What plugins answer, by "Plugin.method"; the others answer nothing. */
  readonly answers?: Record<string, unknown>;
  /** Methods that answer only when the test says so, by `shell.tell("Plugin.method", answer)`. */
  readonly late?: readonly string[];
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
    tell(event: string, data: unknown): void;
  };
}

/** Lets the page run as in the app for Android: with the shell's real bridge, behind which there is no phone. */
export async function becomePhone(page: Page, phone: Phone = {}): Promise<void> {
  await page.addInitScript(({ answers = {}, late = [], waiting = {} }) => {
    const listeners: Record<string, string[]> = {};
    const bridge = () => (globalThis as unknown as { Capacitor: { fromNative(answer: object): void } }).Capacitor;
    const answer = (callbackId: string, data: unknown) =>
      setTimeout(() => bridge().fromNative({ callbackId, success: true, data: structuredClone(data) }));

    const receive = ({ callbackId, pluginId, methodName, options }: Call) => {
      const name = `${pluginId}.${methodName}`;
      (shell.calls[name] ??= []).push(options);
      if (methodName !== "addListener" && !late.includes(name)) {
        answer(callbackId, answers[name] ?? {});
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
      tell: (event, data) => listeners[event]?.forEach((callbackId) => answer(callbackId, data)),
    };
    Object.assign(globalThis, { androidBridge: { postMessage: (message: string) => receive(JSON.parse(message)) } });
  }, phone);
  await page.addInitScript({ path: "node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js" });
  await page.addInitScript((plugins) => {
    const PluginHeaders = Object.entries(plugins).map(([name, methods]) => ({
      name,
      methods: [
        { name: "addListener" },
        { name: "removeListener" },
        ...methods.map((method) => ({ name: method, rtype: "promise" })),
      ],
    }));
    Object.assign((globalThis as unknown as { Capacitor: object }).Capacitor, { PluginHeaders });
  }, androidPlugins());
}
