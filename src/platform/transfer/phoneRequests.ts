import { Capacitor, registerPlugin } from "@capacitor/core";
import { readPhoneFile } from "./phoneFile.ts";

export interface Request {
  readonly id: string;
  readonly method: string;
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly text?: string;
  /** The address of a larger body, which the phone deletes in the end. */
  readonly file?: string;
  readonly wantsFile?: boolean;
  /** Only for what needs no sign-in: redirects may lead to another server. */
  readonly follows?: boolean;
  /** An upload that takes up to ten minutes, also while the app is left. */
  readonly goesOn?: boolean;
}

interface Answer {
  readonly status: number;
  readonly type: string;
  readonly text?: string;
  /** The address of an answer that is large or was wanted as a file. */
  readonly file?: string;
}

/** Ours: the phone asks servers itself. A web page may only read what they allow to its site, and stops with the app. */
export const Requests = registerPlugin<{
  send(request: Request): Promise<Answer>;
  /** Lets the app run on when it is left, until this request has ended or is stopped. Android tells its user of it. */
  stayAwake(upload: { id: string; notice: string }): Promise<void>;
  stop(request: { id: string }): Promise<void>;
  forget(answer: { file: string }): Promise<void>;
  addListener(
    event: "progress",
    listener: (progress: { id: string; sent: number }) => void,
  ): Promise<{ remove(): Promise<void> }>;
}>("Requests");

/** The folder of the phone's cache for what is sent and what has come. */
export const REQUESTS_FOLDER = "requests/";

/** Reads an answer that came as a file, and has the phone delete it. */
export async function takeAnswer(file: string, type: string): Promise<File> {
  try {
    return await readPhoneFile(Capacitor.convertFileSrc(file), type);
  } finally {
    void Requests.forget({ file });
  }
}
