import type { TextStore } from "../core/preferences.ts";
import { isPhone } from "./platform.ts";

const browserStore: TextStore = {
  readAll: async () => Object.fromEntries(Object.entries(localStorage)),
  readNow: (key) => localStorage.getItem(key),
  write: async (key, text) => localStorage.setItem(key, text),
  remove: async (key) => localStorage.removeItem(key),
};

/** The phone's own store: a web view's may be emptied when space runs out. */
async function phoneStore(): Promise<TextStore> {
  const { Preferences } = await import("@capacitor/preferences");
  return {
    async readAll() {
      const { keys } = await Preferences.keys();
      const entries = await Promise.all(
        keys.map(async (key) => [key, (await Preferences.get({ key })).value ?? ""] as const),
      );
      return Object.fromEntries(entries);
    },
    write: (key, value) => Preferences.set({ key, value }),
    remove: (key) => Preferences.remove({ key }),
  };
}

export const preferenceStore = (): Promise<TextStore> => (isPhone ? phoneStore() : Promise.resolve(browserStore));
