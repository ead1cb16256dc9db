import { log, logError } from "../log.ts";
import type * as s from "../schema.ts";
import { settings } from "../settings.ts";
import { Broadcast } from "../state/Broadcast.ts";
import { inTurn } from "../timing/inTurn.ts";
import { oneTabAtATime } from "../timing/oneTabAtATime.ts";
import { whileUnderWay } from "../timing/underWay.ts";
import { askerEnds } from "./asker.ts";
import {
  BusinessError,
  BusinessException,
  HttpFailure,
  NetworkException,
  OutdatedException,
  ServerException,
} from "./failures.ts";
import {
  getTokenInfo,
  logoutLocal,
  newestTokenInfo,
  renewTokenInfo,
  sessionNumber,
  TokenInfo,
  whenSessionChanges,
} from "./session.ts";
import { NotSent, send, type Incoming } from "./transport.ts";

/** Tells that the server can be reached. */
export const answered = new Broadcast<void>();

type QueryValue = string | number | boolean | null | undefined;
type Query = Record<string, QueryValue | readonly QueryValue[]>;

/**
 * For what the server takes as a whole. Each try asks anew, and begins with what is there by now: another phone may have
 * changed the rest meanwhile. What this one changes there next waits for it.
 */
export type Given<Body> = () => Body | Promise<Body>;

export interface RequestOptions<Answer> {
  /** Sent in this order; a key without a value goes out as the bare key, one with several once for each. */
  readonly query?: Query;
  /** Sent as JSON, or as it is when it is a form. May be `Given`: then it waits for earlier ones about the same. */
  readonly body?: unknown;
  /** What that is. Without it, its address tells. */
  readonly about?: string;
  /** How to read the answer, which must be JSON then or empty; without it the answer isn't read. */
  readonly answer?: s.Schema<Answer>;
  /** On: `answer` gets the text as it came, which may be no JSON. */
  readonly isText?: boolean;
  /** On: the app asks by itself, and no dialog tells that the server has enough of it. */
  readonly isSilent?: boolean;
  /** The server says by 200 alone that it has done it; anything else counts as a failure. */
  readonly onlyOk?: boolean;
  /** Off: the request doesn't say who is signed in. */
  readonly useDefaultHeader?: boolean;
  /** On: the answer reaches nobody once somebody has signed in or out. So it is where the request says who is. */
  readonly endsWithSession?: boolean;
  /** So does each but a GET. What only asks ends with the sign-in, and never counts as maybe done. */
  readonly isChange?: boolean;
  /** It reaches the server even when the app is closed in the next moment. Only for what is small. */
  readonly outlivesApp?: boolean;
  /** An upload that a phone goes on with while the app is left. */
  readonly goesOn?: boolean;
  /**
   * Whether the server may get it twice: then it is sent once more when no answer comes. Off for what flips or counts
   * something, or hands over an upload session, which the server takes once; on for what only says how things are to be.
   * Each PUT and DELETE is on unless it says otherwise, each POST off.
   */
  readonly again?: boolean;
  readonly signal?: AbortSignal;
  readonly onProgress?: (sent: number) => void;
  /** Gets an answer that is a file. */
  readonly onFile?: (file: Blob) => void;
}

/** What the app shows by itself. Of all other failures the caller tells. */
export interface FailureDialogs {
  rateLimit(): void;
  userDeleted(name: string): void;
  /** Nobody is signed in any more, though the user hasn't signed out. */
  signInEnded(): void;
}

let dialogs: FailureDialogs | undefined;
let deviceHeaders: () => Promise<Record<string, string>> = async () => ({});

export function prepareHttp(prepared: {
  dialogs: FailureDialogs;
  deviceHeaders: () => Promise<Record<string, string>>;
}): void {
  ({ dialogs, deviceHeaders } = prepared);
}

/** Builds a path from ids: each goes in encoded, and one that would name another path is refused. */
export function path(parts: TemplateStringsArray, ...ids: readonly string[]): string {
  return parts.reduce((built, part, index) => {
    const id = ids[index - 1] ?? "";
    if (id.trim() === "" || /^\.+$/.test(id)) throw new Error(`No id in ${parts.join("…")}`);
    return built + encodeURIComponent(id) + part;
  });
}

function queryText(query: Query = {}): string {
  const pairs = Object.entries(query).flatMap(([key, values]) => {
    const name = encodeURIComponent(key);
    return [values].flat().map((value: QueryValue) => (value == null ? name : `${name}=${encodeURIComponent(value)}`));
  });
  return pairs.length > 0 ? `?${pairs.join("&")}` : "";
}

async function sendOnce(method: string, to: string, options: RequestOptions<unknown>, accessToken?: string) {
  const { query, outlivesApp, goesOn, signal, onProgress, onFile } = options;
  const body: unknown = typeof options.body === "function" ? await options.body() : options.body;
  const isForm = body instanceof FormData;
  log(method, ":", to, "-->", query);
  return send({
    method,
    url: settings.api_server_url + to + queryText(query),
    headers: {
      // A form names its own type, with the border between its parts.
      ...(!isForm && { "Content-type": "application/json" }),
      ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
      "X-API-VERSION": settings.api_version,
      APP_VERSION_CODE: String(settings.appBuildVersion),
      ...(await deviceHeaders()),
    },
    body: isForm ? body : body === undefined ? undefined : JSON.stringify(body),
    outlivesApp,
    goesOn,
    signal,
    onProgress,
    onFile,
  });
}

const RENEWAL = "/authentication/refresh-token";

/** The renewal under way, which all requests with an expired token wait for together. */
let renewal: { readonly of: string; readonly done: Promise<TokenInfo> } | undefined;

function renewToken(expired: TokenInfo): Promise<TokenInfo> {
  if (renewal?.of !== expired.refresh_token) {
    const done = oneTabAtATime("renewal", () => requestNewToken(expired)).finally(() => {
      if (renewal?.done === done) renewal = undefined;
    });
    renewal = { of: expired.refresh_token, done };
  }
  return renewal.done;
}

async function requestNewToken(expired: TokenInfo): Promise<TokenInfo> {
  const asked = sessionNumber();
  const { refresh_token: refreshToken } = await newestTokenInfo(expired);
  const { status, text } = await sendOnce("POST", RENEWAL, { body: { refreshToken } });
  if (asked !== sessionNumber()) throw new OutdatedException(RENEWAL, true);
  if (status === 400 || status === 401) {
    log("The sign-in has expired");
    void logoutLocal();
    dialogs?.signInEnded();
    throw new OutdatedException(RENEWAL, true);
  }
  try {
    const renewed = TokenInfo.read(JSON.parse(text));
    await renewTokenInfo(renewed);
    return renewed;
  } catch (failure) {
    logError(`The sign-in could not be renewed (${status})`, failure);
    throw new ServerException(RENEWAL, false);
  }
}

/** The server has refused what waited for the new token. */
function throwUndone(failure: unknown): never {
  throw failure instanceof HttpFailure ? failure : new NotSent("The sign-in isn't renewed", { cause: failure });
}

async function sendSignedIn(method: string, to: string, options: RequestOptions<unknown>): Promise<Incoming> {
  const token = options.useDefaultHeader === false ? undefined : getTokenInfo();
  const asked = sessionNumber();
  const answer = await sendOnce(method, to, options, token?.access_token);
  if (answer.status !== 401 || !token) return answer;
  if (asked !== sessionNumber()) throw new OutdatedException(to, true);
  const current = getTokenInfo();
  const renewed = current && current !== token ? current : await renewToken(token).catch(throwUndone);
  return sendOnce(method, to, options, renewed.access_token);
}

const isFromGateway = (status: number) => status >= 502 && status <= 504;

/** Sends it once more, where it may be, when its first answer gets lost. */
async function sendSurely(method: string, to: string, options: RequestOptions<unknown>): Promise<Incoming> {
  const { again = method === "PUT" || method === "DELETE", signal } = options;
  if (!again) return sendSignedIn(method, to, options);
  const asked = sessionNumber();
  try {
    const answer = await sendSignedIn(method, to, options);
    if (!isFromGateway(answer.status)) return answer;
  } catch (failure) {
    if (failure instanceof HttpFailure || failure instanceof NotSent || signal?.aborted) throw failure;
  }
  if (asked !== sessionNumber()) throw new OutdatedException(to, true); // it would be the next person's
  log("Once more, as no answer came:", method, to);
  try {
    const answer = await sendSignedIn(method, to, options);
    return answer.status === 500 ? { ...answer, status: 502 } : answer; // it tells nothing of the first
  } catch (failure) {
    throw failure instanceof BusinessException ? failure : new Error("The first may have arrived", { cause: failure });
  }
}

/** Who waits for answers that count only as long as the sign-in lasts. */
const waiting = new Set<() => void>();
whenSessionChanges(() => {
  for (const end of waiting) end();
});

/** Ends the wait together with the sign-in, so that its failure is told to whoever has asked, not to the next person. */
function inThisSession(answer: Promise<Incoming>, to: string, giveUp: () => void): Promise<Incoming> {
  return new Promise((resolve, reject) => {
    const end = () => {
      waiting.delete(end);
      reject(new OutdatedException(to, true));
      giveUp();
    };
    waiting.add(end);
    answer.then(resolve, reject).finally(() => waiting.delete(end));
  });
}

function readError(text: string): BusinessError | undefined {
  try {
    return BusinessError.read(JSON.parse(text));
  } catch {
    return undefined;
  }
}

/** Turns a refusal into one of the kinds of failure. */
function refusal(what: string, { status, text }: Incoming, isChange: boolean, isSilent = false): HttpFailure {
  logError("The server refused", what);
  if (status === 429) {
    if (!isSilent) dialogs?.rateLimit();
    return new ServerException(what, true);
  }
  const error = status < 402 || status === 404 ? readError(text) : undefined;
  if (error) {
    const deleted = error.error_code === "user-was-deleted" && typeof error.error_data === "string";
    if (deleted) dialogs?.userDeleted(String(error.error_data));
    return new BusinessException(`${what} ${error.error_code}`, error, deleted);
  }
  return isChange && isFromGateway(status) ? new NetworkException(what, false, true) : new ServerException(what, false);
}

/** Something between the app and its server may answer in its place, such as a maintenance page. */
const isWebPage = ({ type, text }: Incoming) => /^text\/html\b/i.test(type) && text.trim() !== "";

function request<Answer = void>(method: string, to: string, options: RequestOptions<Answer> = {}): Promise<Answer> {
  const answer = ask(method, to, options);
  // An upload takes its time, and brings nothing old.
  return options.body instanceof FormData ? answer : whileUnderWay(answer);
}

async function ask<Answer>(method: string, to: string, options: RequestOptions<Answer>): Promise<Answer> {
  const asker = options.signal ?? askerEnds();
  const { answer, isText, onlyOk, isSilent, useDefaultHeader = true, endsWithSession = useDefaultHeader } = options;
  const asked = sessionNumber();
  const isOutdated = () => endsWithSession && asked !== sessionNumber();
  const end = new AbortController();
  const stop = () => end.abort();
  if (asker?.aborted) stop();
  asker?.addEventListener("abort", stop);
  const { isChange = method !== "GET" } = options;
  let incoming: Incoming;
  try {
    const begin = async () => {
      if (isOutdated()) throw new OutdatedException(to, true);
      return sendSurely(method, to, { ...options, signal: end.signal });
    };
    const sent = typeof options.body === "function" ? inTurn(`${asked} ${options.about ?? to}`, begin) : begin();
    // The next person doesn't wait behind what the last one wanted to read. What changes something goes on.
    incoming = await (endsWithSession ? inThisSession(sent, to, isChange ? () => {} : stop) : sent);
  } catch (failure) {
    if (isOutdated()) throw new OutdatedException(to, true);
    if (failure instanceof HttpFailure) throw failure;
    const stopped = end.signal.aborted;
    if (!stopped) logError(`No answer from ${to}`, failure);
    throw new NetworkException(to, stopped, isChange && !(failure instanceof NotSent));
  } finally {
    asker?.removeEventListener("abort", stop);
  }
  if (isOutdated()) throw new OutdatedException(to, true);
  if (!isFromGateway(incoming.status)) answered.broadcast();
  const what = `${method} ${to}: ${incoming.status}`;
  if (incoming.status >= 300 || (onlyOk && incoming.status !== 200)) throw refusal(what, incoming, isChange, isSilent);
  try {
    if (isWebPage(incoming)) throw new Error("It is a web page.");
    return answer ? answer.read(isText ? incoming.text : JSON.parse(incoming.text || "null")) : (undefined as Answer);
  } catch (failure) {
    logError(`The answer of ${method} ${to} doesn't decode`, failure);
    throw new ServerException(what, false, isChange);
  }
}

type Send = <Answer = void>(to: string, options?: RequestOptions<Answer>) => Promise<Answer>;

type Delete = (to: string, options?: RequestOptions<void>) => Promise<void>;

/** The very thing that an address names is gone: "invalid-post-id" says so of /post/…, and of nothing else. */
function isGoneAt(address: string, failure: unknown): boolean {
  const [, thing] = (failure instanceof BusinessException && /^invalid-(.+)-id$/.exec(failure.errorCode)) || [];
  return thing !== undefined && address.includes(`/${thing}/`);
}

/** The way to the app's server. Every failure reaches the caller as an `HttpFailure`, to tell the user what it means. */
export const http: Record<"get" | "post" | "put", Send> & { readonly delete: Delete } = {
  get: (to, options) => request("GET", to, options),
  post: (to, options) => request("POST", to, options),
  put: (to, options) => request("PUT", to, options),
  /** What is gone already was deleted before: by a try whose answer got lost, or on another phone. */
  delete: (to, options) =>
    request("DELETE", to, options).catch((failure: unknown) => {
      if (!isGoneAt(to, failure)) throw failure;
    }),
};
