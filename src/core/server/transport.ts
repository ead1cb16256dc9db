/** How long a request may stand still: while it connects, sends or receives. */
const STANDSTILL = 30_000;

export interface Outgoing {
  readonly method: string;
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly body: string | FormData | undefined;
  readonly outlivesApp?: boolean | undefined;
  readonly goesOn?: boolean | undefined;
  readonly signal?: AbortSignal | undefined;
  readonly onProgress?: ((sent: number) => void) | undefined;
  /** Gets an answer that is a file. No text is read of it then. */
  readonly onFile?: ((file: Blob) => void) | undefined;
}

export interface Incoming {
  readonly status: number;
  /** What the answer says it is, such as "application/json". */
  readonly type: string;
  readonly text: string;
}

/** The request can't have done anything: nothing of it has reached the server. */
export class NotSent extends Error {}

type Send = (request: Outgoing) => Promise<Incoming>;

let phone: Send | undefined;

/** Lets a phone send by itself: a web page may only read what a server allows to its site. */
export function prepareTransport(prepared: Send | undefined): void {
  phone = prepared;
}

/** A browser that knows of a connection may still have none. */
const isOffline = () => "onLine" in (globalThis.navigator ?? {}) && !navigator.onLine;

/** Sends one request. Fails when there is no connection, when it stands still, or when it is aborted. */
export async function send(request: Outgoing): Promise<Incoming> {
  if (request.signal?.aborted) throw new NotSent("stopped"); // no listener is told of that any more
  if (phone) return phone(request);
  // A text can be as large as a form: comments and events hold their photos in it.
  const mayBeLarge = request.body !== undefined && !request.outlivesApp;
  const wasOffline = isOffline();
  try {
    return await (mayBeLarge && "XMLHttpRequest" in globalThis ? upload(request) : ask(request));
  } catch (failure) {
    throw wasOffline && isOffline() ? new NotSent("no connection", { cause: failure }) : failure;
  }
}

type Piece = Uint8Array<ArrayBuffer>;

/** Reads an answer piece by piece, since a whole one wouldn't tell that it is still coming. */
async function read({ body }: Response, moved: () => void): Promise<Piece[]> {
  const pieces: Piece[] = [];
  const reader = body?.getReader();
  for (let next = await reader?.read(); next?.value; next = await reader?.read()) {
    moved();
    pieces.push(next.value);
  }
  return pieces;
}

function textOf(pieces: readonly Piece[]): string {
  const decoder = new TextDecoder();
  return pieces.map((piece) => decoder.decode(piece, { stream: true })).join("") + decoder.decode();
}

async function ask(request: Outgoing): Promise<Incoming> {
  const { method, url, headers, body, outlivesApp, signal, onFile } = request;
  const abort = new AbortController();
  const stop = () => abort.abort();
  signal?.addEventListener("abort", stop);
  let timer = setTimeout(stop, STANDSTILL);
  const moved = () => {
    clearTimeout(timer);
    timer = setTimeout(stop, STANDSTILL);
  };
  try {
    const response = await fetch(url, {
      method,
      headers,
      body: body ?? null,
      // What the web view had kept would be old after any change, and somebody else's after a sign-out.
      cache: "no-store",
      keepalive: outlivesApp ?? false,
      signal: abort.signal,
    });
    moved();
    const type = response.headers.get("Content-Type") ?? "";
    const isFile = onFile !== undefined && response.ok && !type.startsWith("text/");
    const pieces = await read(response, moved);
    if (isFile) onFile(new Blob(pieces, { type }));
    return { status: response.status, type, text: isFile ? "" : textOf(pieces) };
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", stop);
  }
}

/** Only this older way tells how much has been sent, so that a slow upload may take its time. */
function upload({ method, url, headers, body, signal, onProgress }: Outgoing): Promise<Incoming> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const stop = () => request.abort();
    let timer = setTimeout(stop, STANDSTILL);
    const moved = () => {
      clearTimeout(timer);
      timer = setTimeout(stop, STANDSTILL);
    };
    request.upload.onprogress = ({ loaded, total }) => {
      moved();
      onProgress?.(total ? loaded / total : 0);
    };
    request.onprogress = moved;
    request.onload = () => {
      const type = request.getResponseHeader("Content-Type") ?? "";
      resolve({ status: request.status, type, text: request.responseText });
    };
    request.onerror = () => reject(new Error("no connection"));
    request.onabort = () => reject(new Error("stopped"));
    request.onloadend = () => {
      clearTimeout(timer);
      signal?.removeEventListener("abort", stop);
    };
    signal?.addEventListener("abort", stop);
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.send(body);
  });
}
