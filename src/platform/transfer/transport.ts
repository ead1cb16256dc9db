import type { Incoming, Outgoing } from "../../core/server/transport.ts";
import { isPhone } from "../platform.ts";

/** How a phone asks servers. A browser's page does so itself. */
export const phoneTransport = isPhone
  ? async (request: Outgoing): Promise<Incoming> => (await import("./phoneTransport.ts")).sendFromPhone(request)
  : undefined;
