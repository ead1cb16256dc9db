import { log } from "../../core/log.ts";
import { isPhone } from "../platform.ts";

/** What belongs to an event. What is unknown is left out. */
export type EventParameters = Readonly<Record<string, string | number | boolean | null | undefined>>;

/** How one kind of device does it. */
export interface AnalyticsService {
  logEvent(name: string, parameters: Readonly<Record<string, string | number | boolean>>): Promise<void>;
}

const service = (): Promise<AnalyticsService> =>
  isPhone ? import("./phoneAnalytics.ts") : import("./browserAnalytics.ts");

async function send(name: string, parameters: EventParameters): Promise<void> {
  const known = Object.entries(parameters).filter((entry): entry is [string, string | number | boolean] => {
    const [, value] = entry;
    return value !== null && value !== undefined;
  });
  await (await service()).logEvent(name, Object.fromEntries(known));
}

/**
 * Tells those who run the app how it is used. Nobody waits for it, and nothing goes in that not everybody may read: no
 * words that somebody typed, no address, nothing of who is signed in.
 */
export function logEvent(name: string, parameters: EventParameters = {}): void {
  send(name, parameters).catch((failure: unknown) => log("An event was lost", failure));
}
