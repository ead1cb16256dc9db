import { logError } from "../log.ts";
import { clearPreferences, hasPreferences, isChangedElsewhere, preference } from "../preferences.ts";
import * as s from "../schema.ts";
import { withinTime } from "../timing/withinTime.ts";

/** The signed-in user's tokens, as the server sends them. */
export const TokenInfo = s.object({
  access_token: s.string,
  refresh_token: s.string,
  expire_at: s.int,
  token_type: s.string,
});
export type TokenInfo = s.Infer<typeof TokenInfo>;

/** Where the device keeps secrets, encrypted. */
export interface SecureStore {
  read(key: string): Promise<string | undefined>;
  write(key: string, text: string): Promise<void>;
  /** Removes everything that the app keeps there. */
  clear(): Promise<void>;
}

const STORE_TIME_LIMIT = 3000;
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 3_600_000;

/** Nothing in it when the device has no such place. */
let secureStore: Promise<SecureStore | undefined> = Promise.resolve(undefined);

/** Does something with the secrets, and tries once more when that fails: a phone's key store can be busy for a moment. */
function withSecrets<Value>(work: (store: SecureStore) => Promise<Value>): Promise<Value | undefined> {
  const attempt = () => secureStore.then((store) => store && work(store));
  return withinTime(attempt().catch(attempt), STORE_TIME_LIMIT);
}

let tokenInfo: TokenInfo | undefined;
let number = 0;
const changeSteps: (() => void)[] = [];
const signOutSteps: (() => void)[] = [];
const findSteps: (() => void)[] = [];

const SIGNED_IN = "signedIn";
/**
 * Names the sign-in. A phone can keep its secrets when the app is removed. The preferences go with the app, so a token
 * counts only while they say that somebody is signed in.
 */
const signedIn = preference(SIGNED_IN, s.string);

/** Another tab of the browser has signed in or out: what the device keeps is no longer this one's. */
const isSignedInElsewhere = () => isChangedElsewhere(SIGNED_IN);

function startAnew(): void {
  globalThis.location?.reload();
}
function followOtherPages(): void {
  if (isSignedInElsewhere()) startAnew();
}
globalThis.addEventListener?.("storage", followOtherPages);
// A page that the browser's back button brings to life again, as it was left, has heard nothing meanwhile.
globalThis.addEventListener?.("pageshow", followOtherPages);

async function readTokenInfo(): Promise<TokenInfo | undefined> {
  try {
    const text = await withSecrets((store) => store.read("tokenInfo"));
    return text === undefined ? undefined : TokenInfo.read(JSON.parse(text));
  } catch (failure) {
    logError("Reading the sign-in failed", failure);
    return undefined;
  }
}

/** The newest tokens of this sign-in, which another tab of the browser may have renewed. */
export async function newestTokenInfo(known: TokenInfo): Promise<TokenInfo> {
  const kept = await readTokenInfo();
  return kept && kept.expire_at > known.expire_at && !isSignedInElsewhere() ? kept : known;
}

async function forgetTokenInfo(): Promise<void> {
  try {
    await withSecrets(async (store) => (isSignedInElsewhere() ? undefined : store.clear()));
  } catch (failure) {
    logError("Removing the sign-in failed", failure);
  }
}

/**
 * Goes on asking for the sign-in that there must be. A phone's key store can be out of reach for a while, and an iPhone's
 * then answers as if it held nothing.
 */
async function findTokenInfo(): Promise<void> {
  const searched = number;
  for (let pause = FIRST_PAUSE; pause < LONGEST_PAUSE; pause *= 2) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    const found = await readTokenInfo();
    if (searched !== number || isSignedInElsewhere()) return;
    if (!found) continue;
    tokenInfo = found;
    changeSession();
    runAll(findSteps);
    return;
  }
}

/** Finds out whether somebody is signed in. An unreadable token counts as absent. */
export async function openSession(store: SecureStore | Promise<SecureStore>): Promise<void> {
  secureStore = Promise.resolve(store).catch((failure: unknown) => {
    logError("The device keeps no secrets", failure);
    return undefined;
  });
  tokenInfo = undefined;
  if (signedIn.get()) {
    tokenInfo = await readTokenInfo();
    if (!tokenInfo) void findTokenInfo();
  }
  // An earlier installation, or a sign-out that was cut short, may have left something, which nobody has to wait for.
  // Preferences without anything in them tell nothing: they may only be out of reach, as on a phone that has just started.
  else if (hasPreferences()) void forgetTokenInfo();
}

export function getTokenInfo(): TokenInfo | undefined {
  return tokenInfo;
}

/** Each sign-in has a number of its own; what was asked for under another one no longer counts. */
export function sessionNumber(): number {
  return number;
}

/** Runs whenever somebody signs in or out: whoever keeps things of a person empties itself here. */
export function whenSessionChanges(step: () => void): void {
  changeSteps.push(step);
}

/** Runs after a local sign-out, when nothing of the person is left. */
export function whenSignedOut(step: () => void): void {
  signOutSteps.push(step);
}

/** Runs when the app has begun without the sign-in, because the device gave it only later. */
export function whenSignInIsFound(step: () => void): void {
  findSteps.push(step);
}

function changeSession(): void {
  number++;
  runAll(changeSteps);
}

function runAll(steps: readonly (() => void)[]): void {
  for (const step of steps) {
    try {
      step();
    } catch (failure) {
      logError("A step of signing in or out failed", failure);
    }
  }
}

/** Signs in with new tokens. Fails when the device can't keep them. */
export async function setTokenInfo(tokens: TokenInfo): Promise<void> {
  await withSecrets((store) => store.write("tokenInfo", JSON.stringify(tokens)));
  // A lost token has left everything else of its owner behind, and this may be somebody else.
  if (signedIn.get() !== undefined) clearPreferences();
  signedIn.set(String(Date.now()));
  tokenInfo = tokens;
  changeSession();
}

/** Goes on with renewed tokens, in the same sign-in. */
export async function renewTokenInfo(tokens: TokenInfo): Promise<void> {
  tokenInfo = tokens;
  try {
    await withSecrets((store) => store.write("tokenInfo", JSON.stringify(tokens)));
  } catch (failure) {
    logError("Keeping the renewed sign-in failed", failure);
  }
}

/** Forgets the person on this device, whatever the network or a store does, and shows the signed-out app. */
export async function logoutLocal(): Promise<void> {
  if (isSignedInElsewhere()) return startAnew();
  tokenInfo = undefined;
  clearPreferences();
  changeSession();
  runAll(signOutSteps);
  await forgetTokenInfo();
}
