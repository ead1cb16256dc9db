import { randomUUID } from "node:crypto";
import type { Provider } from "../people.ts";

/** Somebody as an outside service knows them. */
export interface Identity {
  readonly id: string;
  readonly familyName?: string;
  readonly givenName?: string;
  readonly email?: string;
  /** What is special about them, for whoever picks an account. */
  readonly about?: string;
}

/** The same people have an account at each service. */
export const IDENTITIES: readonly Identity[] = [
  { id: "quan", familyName: "Trần", givenName: "Minh Quân", email: "quan@example.com" },
  { id: "chau", familyName: "Vũ", givenName: "Minh Châu", email: "chau@example.com", about: "người mới" },
  { id: "an", email: "an@example.com", about: "người mới, không cho biết tên" },
  { id: "tam", familyName: "Hồ", givenName: "Thanh Tâm", about: "người mới, không cho biết e-mail" },
  { id: "bi", about: "người mới, không cho biết gì" },
  { id: "lan", familyName: "Nguyễn", givenName: "Thị Lan", email: "lan@example.com", about: "e-mail đã có người dùng" },
  { id: "khoa", familyName: "Lê", givenName: "Đăng Khoa", email: "khoa@example.com" },
];

export function fullnameOf({ familyName, givenName }: Identity): string | undefined {
  return [familyName, givenName].filter(Boolean).join(" ") || undefined;
}

export interface SocialLogin {
  readonly provider: Provider;
  readonly identity: Identity;
}

/** What the services vouch for, each under the token or code that its page handed over. */
export class Vouchers {
  private readonly logins = new Map<string, SocialLogin>();

  issue(provider: Provider, identityId: string): string {
    const identity = IDENTITIES.find((each) => each.id === identityId)!;
    const token = randomUUID();
    this.logins.set(token, { provider, identity });
    return token;
  }

  /** Who is behind a token; a token counts only for the service that gave it. */
  read(provider: Provider, token: string): SocialLogin | undefined {
    const login = this.logins.get(token);
    return login?.provider === provider ? login : undefined;
  }
}
