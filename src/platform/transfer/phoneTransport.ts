import { NotSent, type Incoming, type Outgoing } from "../../core/server/transport.ts";
import { t } from "../../core/texts.ts";
import { formContent } from "./formContent.ts";
import { base64Of, Filesystem } from "./phoneFilesystem.ts";
import { REQUESTS_FOLDER, Requests, takeAnswer, type Request } from "./phoneRequests.ts";

/** Larger texts go to the phone as files: it reads what it is told on the thread that draws. */
const LARGEST_TEXT = 2 ** 16;
/** A multiple of three, so that Base64 has no gaps. */
const PIECE = 3 * 2 ** 16;

/** Puts what is to be sent where the phone finds it, and gives its address. */
async function copy(content: Blob, signal: AbortSignal | undefined): Promise<string> {
  const to = { path: REQUESTS_FOLDER + crypto.randomUUID(), directory: "CACHE" } as const;
  const pieceAt = (from: number) => base64Of(content.slice(from, from + PIECE));
  const { uri: file } = await Filesystem.writeFile({ ...to, data: await pieceAt(0), recursive: true });
  try {
    for (let from = PIECE; ; from += PIECE) {
      signal?.throwIfAborted();
      if (from >= content.size) return file;
      await Filesystem.appendFile({ ...to, data: await pieceAt(from) });
    }
  } catch (failure) {
    void Requests.forget({ file });
    throw failure;
  }
}

/** The headers and the body as the phone takes them. */
async function write({ headers, body, signal }: Outgoing): Promise<Pick<Request, "headers" | "text" | "file">> {
  signal?.throwIfAborted(); // the phone remembers no stop that came before the request
  if (body === undefined) return { headers };
  if (typeof body === "string" && body.length <= LARGEST_TEXT) return { headers, text: body };
  const content = body instanceof FormData ? formContent(body) : new Blob([body]);
  const type = content.type && { "Content-Type": content.type };
  return { headers: { ...headers, ...type }, file: await copy(content, signal) };
}

async function sendAs(id: string, request: Outgoing): Promise<Incoming> {
  const { method, url, goesOn = false, onFile } = request;
  // First, since a phone starts nothing of the kind for an app that has been left.
  if (goesOn) await Requests.stayAwake({ id, notice: t("notification.sending-files") });
  const written = await write(request).catch((failure: unknown) => {
    throw new NotSent("not even written", { cause: failure });
  });
  const wantsFile = onFile !== undefined;
  const { status, type, text = "", file } = await Requests.send({ id, method, url, ...written, wantsFile, goesOn });
  if (file === undefined) return { status, type, text };
  const received = await takeAnswer(file, type);
  if (!onFile || status >= 300 || type.startsWith("text/")) return { status, type, text: await received.text() };
  onFile(received);
  return { status, type, text };
}

export async function sendFromPhone(request: Outgoing): Promise<Incoming> {
  const { signal, onProgress } = request;
  const id = crypto.randomUUID();
  const stop = () => void Requests.stop({ id });
  signal?.addEventListener("abort", stop);
  const listener =
    onProgress &&
    (await Requests.addListener("progress", (progress) => {
      if (progress.id === id) onProgress(progress.sent);
    }));
  try {
    return await sendAs(id, request);
  } catch (failure) {
    stop(); // also what it had begun before its body was there
    throw (failure as { code?: unknown }).code === "NOT_SENT"
      ? new NotSent("no connection", { cause: failure })
      : failure;
  } finally {
    signal?.removeEventListener("abort", stop);
    void listener?.remove();
  }
}
