import { send, type Incoming, type Outgoing } from "../../core/server/transport.ts";
import { isPhone } from "../platform.ts";

/** Sends a form that holds one file and nothing else. On a phone it goes on while the app is in the background. */
export async function sendInBackground(request: Outgoing): Promise<Incoming> {
  return isPhone ? (await import("./phoneTransport.ts")).sendFile(request) : send(request);
}
