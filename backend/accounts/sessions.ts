import { randomUUID } from "node:crypto";
import type { Person } from "../people.ts";

const HOUR = 3_600_000;

interface Session {
  readonly person: Person;
  expires: number;
}

/** Who is signed in with which tokens. A refresh token works once. */
export class Sessions {
  private readonly byAccessToken = new Map<string, Session>();
  private readonly byRefreshToken = new Map<string, Session>();

  start(person: Person) {
    const session = { person, expires: Date.now() + HOUR };
    const tokens = { access_token: randomUUID(), refresh_token: randomUUID() };
    this.byAccessToken.set(tokens.access_token, session);
    this.byRefreshToken.set(tokens.refresh_token, session);
    return { ...tokens, expire_at: session.expires, token_type: "Bearer" };
  }

  personOf(accessToken: string): Person | undefined {
    const session = this.byAccessToken.get(accessToken);
    return session && session.expires > Date.now() ? session.person : undefined;
  }

  renew(refreshToken: string) {
    const session = this.byRefreshToken.get(refreshToken);
    this.byRefreshToken.delete(refreshToken);
    return session && this.start(session.person);
  }

  end(accessToken: string): void {
    const session = this.byAccessToken.get(accessToken);
    for (const tokens of [this.byAccessToken, this.byRefreshToken])
      for (const [token, each] of tokens) if (each === session) tokens.delete(token);
  }

  /** Signs a person out everywhere. */
  endAll(person: Person): void {
    for (const tokens of [this.byAccessToken, this.byRefreshToken])
      for (const [token, each] of tokens) if (each.person === person) tokens.delete(token);
  }

  /** Lets every access token run out, as after an hour. */
  expireAll(): void {
    for (const session of this.byAccessToken.values()) session.expires = 0;
  }

  /** Makes the server refuse to renew, as when a password was changed elsewhere. */
  forgetAll(): void {
    this.expireAll();
    this.byRefreshToken.clear();
  }
}
