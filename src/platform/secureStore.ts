import type { SecureStore } from "../core/server/session.ts";
import { isPhone } from "./platform.ts";

async function phoneStore(): Promise<SecureStore> {
  const { KeychainAccess, SecureStorage } = await import("@aparajita/capacitor-secure-storage");
  // Secrets don't go with a backup to another phone.
  await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly);
  return {
    read: async (key) => (await SecureStorage.getItem(key)) ?? undefined,
    write: (key, text) => SecureStorage.setItem(key, text),
    clear: () => SecureStorage.clear(),
  };
}

function whenDone<Value>(request: IDBRequest<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error("IndexedDB failed"));
  });
}

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** In a browser, texts are encrypted with a key that scripts can use but never read. */
async function browserStore(): Promise<SecureStore> {
  // As when a phone tries a developer's app: a sign-in then lasts until the page is loaded anew.
  if (!isSecureContext) throw new Error("Browsers encrypt only on pages that came over https");
  // iPhones keep a page that was left, as it is, for the way back. What it hasn't finished would shut every later page out,
  // so it is broken off. Whoever comes back to the page tries once more.
  let database: Promise<IDBDatabase> | undefined;
  function open(): Promise<IDBDatabase> {
    const opening = indexedDB.open("secrets", 1);
    opening.onupgradeneeded = () => opening.result.createObjectStore("secrets");
    const close = () => {
      database = undefined;
      if (opening.readyState === "done") opening.result?.close();
    };
    addEventListener("pagehide", close, { once: true });
    return whenDone(opening);
  }
  const opened = () => (database ??= open());
  await opened().catch(opened);

  async function ask<Value>(mode: IDBTransactionMode, question: (secrets: IDBObjectStore) => IDBRequest<Value>) {
    const transaction = (await opened()).transaction("secrets", mode);
    const breakOff = () => transaction.abort();
    addEventListener("pagehide", breakOff);
    try {
      return await whenDone(question(transaction.objectStore("secrets")));
    } finally {
      removeEventListener("pagehide", breakOff);
    }
  }

  async function sealingKey(): Promise<CryptoKey> {
    const known = (await ask("readonly", (secrets) => secrets.get("key"))) as CryptoKey | undefined;
    if (known) return known;
    const made = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
    await ask("readwrite", (secrets) => secrets.put(made, "key"));
    return made;
  }

  return {
    async read(key) {
      const sealed = (await ask("readonly", (secrets) => secrets.get(`text:${key}`))) as Sealed | undefined;
      if (!sealed) return undefined;
      const { iv, data } = sealed;
      return new TextDecoder().decode(await crypto.subtle.decrypt({ name: "AES-GCM", iv }, await sealingKey(), data));
    },
    async write(key, text) {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const encoded = new TextEncoder().encode(text);
      const data = await crypto.subtle.encrypt({ name: "AES-GCM", iv }, await sealingKey(), encoded);
      await ask("readwrite", (secrets) => secrets.put({ iv, data } satisfies Sealed, `text:${key}`));
    },
    async clear() {
      await ask("readwrite", (secrets) => secrets.clear());
    },
  };
}

/** Where tokens are kept between runs, encrypted by the device. */
export const secureStore = (): Promise<SecureStore> => (isPhone ? phoneStore() : browserStore());
