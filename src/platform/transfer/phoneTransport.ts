import { registerPlugin } from "@capacitor/core";
import type { FileTransferError, FileTransferPlugin } from "@capacitor/file-transfer";
import { logError } from "../../core/log.ts";
import { send, type Incoming, type Outgoing } from "../../core/server/transport.ts";
import { formWithFile } from "./formWithFile.ts";
import { base64Of, Filesystem } from "./phoneFilesystem.ts";

const FileTransfer = registerPlugin<FileTransferPlugin>("FileTransfer");

/** Videos are too large to be handed to the phone at once. A multiple of three, so that Base64 has no gaps. */
const PIECE = 3 * 2 ** 18;

type CachedFile = Parameters<typeof Filesystem.getUri>[0];

/** Puts what the page has where the phone can send it from. */
async function copy(content: Blob, to: CachedFile, signal: AbortSignal | undefined): Promise<void> {
  for (let from = 0; from === 0 || from < content.size; from += PIECE) {
    const data = await base64Of(content.slice(from, from + PIECE));
    signal?.throwIfAborted();
    await (from === 0 ? Filesystem.writeFile({ ...to, data }) : Filesystem.appendFile({ ...to, data }));
  }
}

function typeOf(headers: Readonly<Record<string, string>> = {}): string {
  return Object.entries(headers).find(([name]) => name.toLowerCase() === "content-type")?.[1] ?? "";
}

/** The phone counts the server's refusals among the failures. */
function refusal(failure: unknown): Incoming {
  const { httpStatus, headers, body = "" } = (failure as { data?: Partial<FileTransferError> }).data ?? {};
  if (httpStatus === undefined) throw failure;
  return { status: httpStatus, type: typeOf(headers), text: body };
}

/** Up to Android 10, the plugin first asks the user for the phone's storage, though it needs none here. */
const isStorageRefused = (failure: unknown) => (failure as { code?: unknown }).code === "OS-PLUG-FLTR-0006";

/** Fails as soon as the request is given up. The phone can't be stopped: what it still sends is of no use to anybody. */
const givenUp = (signal: AbortSignal | undefined) =>
  new Promise<never>((_, reject) => signal?.addEventListener("abort", () => reject(new Error("stopped"))));

export async function sendFile(request: Outgoing): Promise<Incoming> {
  const { method, url, body, signal, onProgress } = request;
  const [field, file] = [...(body as FormData)].find((entry): entry is [string, File] => entry[1] instanceof File)!;
  // The phone would build a form in its memory, or send the bare file. Told the type, it sends what is there.
  const form = formWithFile(field, file);
  const headers = { ...request.headers, "Content-Type": form.type };
  const copied = { path: `${crypto.randomUUID()}.form`, directory: "CACHE" } as const;
  const listener = await FileTransfer.addListener("progress", (progress) => {
    if (progress.url === url) onProgress?.(Math.min(1, progress.bytes / form.size));
  });
  const sending = async (): Promise<Incoming> => {
    await copy(form, copied, signal);
    const { uri: path } = await Filesystem.getUri(copied);
    const answer = await FileTransfer.uploadFile({ url, path, method, headers, progress: true });
    return { status: Number(answer.responseCode), type: typeOf(answer.headers), text: answer.response ?? "" };
  };
  try {
    const answer = sending().catch((failure: unknown) =>
      isStorageRefused(failure) ? send(request) : refusal(failure),
    );
    return await Promise.race([answer, givenUp(signal)]);
  } finally {
    void listener.remove();
    Filesystem.deleteFile(copied).catch((failure: unknown) =>
      logError("The copy stays until the phone tidies", failure),
    );
  }
}
