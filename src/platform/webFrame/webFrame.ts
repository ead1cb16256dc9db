import { isPhone } from "../platform.ts";

export type FrameFailure = "noInternet" | "notFound";

export interface WebFrameListener {
  /** A page starts, the first one included. In a browser, pages tell this themselves. */
  started?(address: string): void;
  /** Whose page shows now, as the device knows it and no page can tell it; nothing while the device doesn't know. */
  shows?(address: string | undefined): void;
  failed(failure: FrameFailure): void;
  /** A page asked for another app of the phone, which opened when it is installed. */
  askedForApp?(address: string, opened: boolean): void;
  /** The phone's back button took the frame away. */
  left(): void;
  /**
   * A page told its window something. The origin is that of the page on top, and known for sure; whether that page itself
   * said it, and not a frame in it, is as well.
   */
  posted?(message: unknown, origin: string, byPageItself: boolean): void;
}

/** A foreign page inside the app, out of reach of everything that the app can do. */
export interface WebFrame {
  /** A phone draws it above the app's own dialogs, so it has to hide while something covers its screen. */
  setVisible(visible: boolean): void;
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
