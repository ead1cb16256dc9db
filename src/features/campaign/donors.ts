import type { UserDonator } from "../../core/users.ts";

/** Whether a donor wants to stay unknown, whatever else their record tells. */
export const isUnknown = ({ user, incognito }: UserDonator): boolean => incognito || user?.incognito === true;
