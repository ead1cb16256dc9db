import { NotSent, type Incoming, type Outgoing } from "../../core/server/transport.ts";
import { t } from "../../core/texts.ts";
import { formContent } from "./formContent.ts";
import { base64Of, Filesystem } from "./phoneFilesystem.ts";
import { FOLDER, Requests, takeAnswer } from "./phoneRequests.ts";

/** Larger texts go to the phone as files: it reads what it is told on the thread that draws. */
const LARGEST_TEXT = 2 ** 16;
/** A multiple of three, so that Base64 has no gaps. */
const PIECE = 3 * 2 ** 16;

/** Puts what is to be sent where the phone finds it, and gives its address. */
async function copy(content: Blob, signal: AbortSignal | undefined): Promise<string> {
  const to = { path: FOLDER + crypto.randomUUID(), directory: "CACHE" } as const;
  const pieceAt = (from: number) => base64Of(content.slice(from, from + PIECE));
  const { uri: file } = await Filesystem.writeFile({ ...to, data: await pieceAt(0), recursive: true });
  try {
    for (let from = PIECE; from < content.size; from += PIECE) {
      signal?.throwIfAborted();
      await Filesystem.appendFile({ ...to, data: await pieceAt(from) });
    }
    signal?.throwIfAborted();
    return file;
  } catch (failure) {
    void Requests.forget({ file });
    throw failure;
  }
}

async function sendAs(id: string, request: Outgoing): Promise<Incoming> {
  const { method, url, body, outlivesApp, goesOn, signal, onFile } = request;
  const notice = goesOn && t("notification.sending-files");
  // First, since a phone starts nothing of the kind for an app that has been left.
  if (notice) await Requests.stayAwake({ id, notice });
  const form = body instanceof FormData ? formContent(body) : undefined;
  const isLarge = typeof body === "string" && body.length > LARGEST_TEXT;
  const content = form ?? (isLarge ? new Blob([body]) : undefined);
  const answer = await Requests.send({
    id,
    method,
    url,
    headers: { ...request.headers, ...(form && { "Content-Type": form.type }) },
    ...(content ? { file: await copy(content, signal) } : typeof body === "string" && { text: body }),
    ...(onFile && { wantsFile: true }),
    ...(outlivesApp && { outlivesApp }),
    ...(notice && { goesOn: { notice } }),
  });
  const { status, type, text = "", file } = answer;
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
