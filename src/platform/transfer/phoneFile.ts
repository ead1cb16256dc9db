import { checkSize, getFileNameFromAddress } from "../../core/files.ts";
import { platform } from "../platform.ts";

/** An iPhone reads what is asked for on the thread that also draws. */
const PIECE = 4 * 2 ** 20;

/**
 * A file of an iPhone. Without a range, it would give videos without a status. With one it names the size of the whole:
 * "bytes 0-99/1000".
 */
async function readInPieces(address: string): Promise<Blob> {
  const pieces: Blob[] = [];
  let read = 0;
  let size: number;
  do {
    const answer = await fetch(address, { headers: { Range: `bytes=${read}-${read + PIECE - 1}` } });
    size = Number(answer.headers.get("Content-Range")?.split("/")[1]);
    if (!answer.ok || Number.isNaN(size)) throw new Error(`The file can't be read: ${answer.status}`);
    checkSize(size);
    const piece = await answer.blob();
    if (piece.size === 0 && size > 0) throw new Error("The file has become shorter");
    pieces.push(piece);
    read += piece.size;
  } while (read < size);
  return new Blob(pieces, { type: pieces[0]!.type });
}

/** Android gives all that follows, whatever the end of a range. */
async function readWhole(address: string): Promise<Blob> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file can't be read: ${answer.status}`);
  try {
    checkSize(Number(answer.headers.get("Content-Length")));
  } catch (failure) {
    void answer.body?.cancel();
    throw failure;
  }
  return answer.blob();
}

/** A file of the phone, from the address that the phone's shell gives the page for it. */
export async function readPhoneFile(
  address: string,
  type?: string,
  name = getFileNameFromAddress(new URL(address, location.href)),
): Promise<File> {
  const content = await (platform === "ios" ? readInPieces(address) : readWhole(address));
  return new File([content], name, { type: type ?? content.type });
}
