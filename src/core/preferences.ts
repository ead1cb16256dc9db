import { logError } from "./log.ts";
import type * as s from "./schema.ts";
import { whenAtRest } from "./timing/whenAtRest.ts";

/** A place of the device that keeps texts between runs. */
export interface TextStore {
  /** Everything in it; read once, at start-up. */
  readAll(): Promise<Record<string, string>>;
  /** What a browser's store holds now: its tabs share it. */
  readNow?(key: string): string | null;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** What stays on the device when somebody signs out. */
const KEPT_AT_SIGN_OUT = ["config", "lastLoginEmail", "viewedIntro", "locale"];

let store: TextStore | undefined;
/** What the keys hold, as texts or as what makes them. */
let texts = new Map<string, string | (() => string)>();
const unwritten = new Set<string>();

/** Opens the preferences; an unreadable store counts as empty. */
export async function openPreferences(from: TextStore): Promise<void> {
  store = from;
  try {
    texts = new Map(Object.entries(await from.readAll()));
  } catch (failure) {
    texts = new Map();
    logError("Reading the preferences failed", failure);
  }
}

/** Whether anything is known from an earlier run, or from this one. */
export const hasPreferences = (): boolean => texts.size > 0;

function textOf(key: string): string | undefined {
  const kept = texts.get(key);
  return typeof kept === "function" ? kept() : kept;
}

/** Whether another tab of the browser has given a key another value, or taken it away. */
export const isChangedElsewhere = (key: string): boolean =>
  store?.readNow !== undefined && store.readNow(key) !== (textOf(key) ?? null);

const write = (key: string) => persist(store?.write(key, textOf(key) ?? ""));

function writeAll(): void {
  unwritten.forEach(write);
  unwritten.clear();
}
// A phone may end the app once it is out of sight.
globalThis.document?.addEventListener("visibilitychange", writeAll);
globalThis.addEventListener?.("pagehide", writeAll);

function persist(change: Promise<void> | undefined): void {
  change?.catch((failure: unknown) => logError("Writing a preference failed", failure));
}

function removeText(key: string): void {
  texts.delete(key);
  unwritten.delete(key);
  persist(store?.remove(key));
}

export function clearPreferences(): void {
  for (const key of texts.keys()) if (!KEPT_AT_SIGN_OUT.includes(key)) removeText(key);
}

export interface Preference<Value> {
  /** Nothing when it is absent or no longer decodes. */
  get(): Value | undefined;
  /** Shows at once; the device stores it in its own time. */
  set(value: Value): void;
  remove(): void;
}

/**
 * One value that the device keeps between runs, under its key. A large one may be written `later`, when nobody is
 * scrolling.
 */
export function preference<Value>(key: string, schema: s.Schema<Value>, { later = false } = {}): Preference<Value> {
  return {
    get() {
      const text = textOf(key);
      if (text === undefined) return undefined;
      try {
        return schema.read(JSON.parse(text));
      } catch {
        return undefined;
      }
    },
    set(value) {
      texts.set(key, () => JSON.stringify(schema.write(value)));
      if (!later) return write(key);
      if (unwritten.size === 0) whenAtRest(writeAll);
      unwritten.add(key);
    },
    remove: () => removeText(key),
  };
}
