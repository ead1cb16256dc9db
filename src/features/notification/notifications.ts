import { Records } from "../../core/state/Records.ts";
import type { UserNotification } from "./records.ts";

/** The newest version of each, so that one shows as read as soon as it was tapped. */
export const notifications = new Records<UserNotification>();
