/** What a service vouches for its user with: a code or a token, whichever it gives, and a name if only the app is told. */
export interface SocialCredential {
  readonly code: string | null;
  readonly token: string | null;
  readonly fullname: string | null;
}

interface AppleUser {
  readonly familyName?: string | null | undefined;
  readonly givenName?: string | null | undefined;
}

/** Apple tells the name only to the app, and only the first time. */
export function appleCredential(token: string, { familyName, givenName }: AppleUser): SocialCredential {
  const fullname = familyName || givenName ? `${familyName ?? ""} ${givenName ?? ""}` : null;
  return { code: null, token, fullname };
}
