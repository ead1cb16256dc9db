import type { Request as Outgoing } from "../src/platform/transfer/phoneRequests.ts";

interface OwnFile {
  readonly path: string;
  readonly directory: string;
}

declare global {
  /** What the app can read on the phone, by addresses such as "file:///phone/CACHE/photo.jpg". */
  var phoneFiles: Map<string, Blob>;
}

/**
 * The page's phone has files, and sends requests to the test's server. The page itself can't read that one's answers any
 * more, as in the app.
 */
export function connectPhone(given: readonly (readonly [address: string, type: string, content: string])[]): void {
  /** What may pass the bridge at once. */
  const LARGEST_TEXT = 2 ** 16;
  const Request = globalThis.XMLHttpRequest;
  const ask = globalThis.fetch;
  const failure = (code: string) => Object.assign(new Error(code), { code });

  const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));
  const files = new Map(given.map(([address, type, content]) => [address, new Blob([bytesOf(content)], { type })]));
  globalThis.phoneFiles = files;
  const addressOf = ({ path, directory }: OwnFile) => encodeURI(`file:///phone/${directory}/${path}`);
  const write = ({ data, ...to }: OwnFile & { readonly data: string }, before: readonly Blob[] = []) => {
    const uri = addressOf(to);
    files.set(uri, new Blob([...before, bytesOf(data)]));
    return { uri };
  };
  const remove = (address: string) => {
    if (!files.delete(address)) throw failure("OS-PLUG-FILE-0008");
  };

  const running = new Map<string, XMLHttpRequest>();
  const send = ({ id, method, url, headers, text, file, wantsFile }: Outgoing) =>
    new Promise((resolve, reject) => {
      const request = new Request();
      running.set(id, request);
      request.responseType = "blob";
      request.upload.onprogress = ({ loaded, total }) => shell.tell("Requests.progress", { id, sent: loaded / total });
      request.onload = async () => {
        const { status } = request;
        const answer = request.response as Blob;
        const type = request.getResponseHeader("Content-Type") ?? "";
        const isFile = wantsFile && status < 300 && !type.startsWith("text/");
        if (!isFile && answer.size <= LARGEST_TEXT) return resolve({ status, type, text: await answer.text() });
        const kept = addressOf({ path: `requests/${crypto.randomUUID()}`, directory: "CACHE" });
        files.set(kept, answer);
        resolve({ status, type, file: kept });
      };
      request.onerror = () => reject(failure(navigator.onLine ? "BROKEN" : "NOT_SENT"));
      request.onabort = () => reject(failure("STOPPED"));
      request.onloadend = () => {
        running.delete(id);
        if (file !== undefined) files.delete(file);
      };
      request.open(method, url);
      for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
      request.setRequestHeader("Cache-Control", "no-cache"); // a phone keeps no answers, a browser would
      request.send(file === undefined ? text : files.get(file));
    });

  Object.assign(shell.abilities, {
    "Filesystem.getUri": (file: OwnFile) => ({ uri: addressOf(file) }),
    "Filesystem.writeFile": write,
    "Filesystem.appendFile": (file: OwnFile & { data: string }) => write(file, [files.get(addressOf(file))!]),
    "Filesystem.deleteFile": (file: OwnFile) => remove(addressOf(file)),
    "Filesystem.rename": ({ from, to, directory }: { from: string; to: string; directory: string }) => {
      const before = addressOf({ path: from, directory });
      files.set(addressOf({ path: to, directory }), files.get(before)!);
      remove(before);
    },
    // An iPhone's library gives copies.
    "PhotoFiles.get": ({ id }: { id: string }) => {
      const uri = addressOf({ path: `${crypto.randomUUID()}-${id}`, directory: "CACHE" });
      files.set(uri, files.get(`photos://${id}`)!);
      return { uri };
    },
    "Requests.send": send,
    "Requests.stop": ({ id }: { id: string }) => running.get(id)?.abort(),
    "Requests.forget": ({ file }: { file: string }) => void files.delete(file),
  });

  /** As the phones' shells answer the page. */
  const serve = (file: Blob, address: string, range: string | null) => {
    const type = file.type || "text/html";
    if (Capacitor!.getPlatform() === "android")
      return new Response(file, { headers: { "Content-Type": type, "Content-Length": String(file.size) } });
    const [, from, to] = /^bytes=(\d+)-(\d+)$/.exec(range ?? "") ?? [];
    if (!from) return /\.(mp4|mov)$/i.test(address) ? Response.error() : new Response(file); // videos have no status
    const headers = { "Content-Type": type, "Content-Range": `bytes ${from}-${to}/${file.size}` };
    return new Response(file.slice(Number(from), Number(to) + 1, type), { status: 206, headers });
  };

  const { origin } = location;
  const isServers = (url: URL) => url.origin !== origin || /^\/(api|authentication|server|sso)\//.test(url.pathname);
  globalThis.fetch = async (input, options) => {
    const asked = new globalThis.Request(input, options);
    const url = new URL(asked.url);
    const address = url.pathname
      .replace(/^\/_capacitor_file_/, "file://")
      .replace(/^\/_capacitor_content_\//, "content://");
    const file = files.get(address);
    if (file) return serve(file, address, asked.headers.get("Range"));
    if (isServers(url)) throw new TypeError("Failed to fetch");
    return ask(input, options);
  };
  globalThis.XMLHttpRequest = class extends Request {
    override open(): void {
      throw new Error("The page asks by itself");
    }
  };
}
