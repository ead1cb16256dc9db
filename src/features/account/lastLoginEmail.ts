import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";

/** The address that somebody last signed in with, or that has taken its place, for the next time. */
export const lastLoginEmail = preference("lastLoginEmail", s.string);

/** For an account with another address: the old one no longer signs in. What is suggested may also be somebody else's. */
export function replaceLoginEmail(old: string | null | undefined, email: string | null | undefined): void {
  if (old && email && old !== email && lastLoginEmail.get()?.toLowerCase() === old.toLowerCase()) {
    lastLoginEmail.set(email);
  }
}
