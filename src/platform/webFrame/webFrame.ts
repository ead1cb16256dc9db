import { isPhone } from "../platform.ts";
import type { OpenedFile } from "../transfer/openFile.ts";

export type FrameFailure = "noInternet" | "notFound" | "broken";

/** What of the device a page can ask for. */
export type Wish = "position" | "camera";

/** Shows the file in another app of the phone. */
export type FetchedFile = () => Promise<OpenedFile>;

export interface WebFrameListener {
  /** A page starts, the first one included. In a browser, pages tell this themselves. */
  started?(address: string): void;
  /** Whose page shows now, as the device knows it and no page can tell it; nothing while the device doesn't know. */
  shows?(address: string | undefined): void;
  failed(failure: FrameFailure): void;
  /** A page leads out of the web: to another app of the phone, a telephone number or a mail. */
  leadsOut?(address: string): void;
  /** A page told its own window something, of whose site the device is sure. */
  posted?(message: unknown, origin: string): void;
  /** A site wants something of a phone that leaves it to the app to ask its user. */
  allows(site: string, wish: Wish): Promise<boolean>;
  /** A page led to a file that it can't show itself. What shows it comes once the file is there, or nothing. */
  fetches(file: Promise<FetchedFile | undefined>): Promise<void>;
  /** There is nothing to show: only such a file, or a page that belonged to an earlier sign-in. */
  left(): void;
}

/** A foreign page inside the app, out of reach of everything that the app can do. */
export interface WebFrame {
  /** A phone draws it above the app's own dialogs, so it has to hide while something covers its screen. */
  setVisible(visible: boolean): void;
  /** Closes the window that the page opened last. False when there is none. */
  back(): Promise<boolean>;
  close(): void;
}

export type OpenWebFrame = (place: HTMLElement, url: string, listener: WebFrameListener) => WebFrame;

/** Shows a web page in that place of the screen. */
export async function loadWebFrame(): Promise<OpenWebFrame> {
  return (isPhone ? await import("./phoneWebFrame.ts") : await import("./browserWebFrame.ts")).openWebFrame;
}

/** Other sites no longer know who has used them. In a browser, only its user can see to that. */
export async function signOutOfWebPages(): Promise<void> {
  if (isPhone) await (await import("./phoneWebFrame.ts")).forgetVisitor();
}
