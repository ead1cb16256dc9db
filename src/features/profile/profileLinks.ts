import type { ComponentType, SVGProps } from "react";
import IconFacebook from "~icons/tabler/brand-facebook";
import IconTiktok from "~icons/tabler/brand-tiktok";
import IconYoutube from "~icons/tabler/brand-youtube";
import IconMail from "~icons/tabler/mail";
import IconPhone from "~icons/tabler/phone";
import IconWebsite from "~icons/tabler/world";
import { accountType, type AccountType } from "../../core/enumerations.ts";
import { isNullOrEmpty, isValidEmail, isValidPhone } from "../../core/formats/validation.ts";
import { webAddress, withScheme } from "../../core/formats/webAddress.ts";
import type { UserFullProfile, UserProfile } from "../../core/records/users.ts";
import type { Check } from "../../core/state/Form.ts";
import { t } from "../../core/texts.ts";

interface Kind {
  readonly keyboardType: "tel" | "email" | "url";
  /** What the device opens for it. People write these themselves, so nothing else than its own kind gets through. */
  readonly addressOf: (written: string) => string | undefined;
  readonly isValid?: (written: string) => boolean;
  readonly error?: string;
}

const PHONE: Kind = {
  keyboardType: "tel",
  addressOf: (written) => `tel:${written.replace(/[^\d+]/g, "")}`,
  isValid: isValidPhone,
  error: "error.invalid-phone",
};
const EMAIL: Kind = {
  keyboardType: "email",
  addressOf: (written) => `mailto:${written.split("@").map(encodeURIComponent).join("@")}`,
  isValid: isValidEmail,
  error: "error.invalid-email",
};
const PAGE: Kind = { keyboardType: "url", addressOf: (written) => webAddress(written)?.href };

interface Described {
  /** Its field in the user's own profile, and in what the server is sent. */
  readonly name: keyof UserProfile;
  /** Its field in what everybody sees of the user. */
  readonly shownAs: keyof UserFullProfile;
  readonly label: string;
  readonly Icon: ComponentType<SVGProps<SVGSVGElement>>;
  readonly kind: Kind;
  readonly isForOrgs?: boolean;
}

/**
 * How somebody can be reached beyond the app. User pages show them in this order, and both editors ask for them. A new one
 * also needs its fields in `core/records/users.ts`, and the stand-in server's `backend/people.ts` has to keep it.
 */
const LINKS = [
  { name: "phone", shownAs: "phone", label: "update-profile.phone", Icon: IconPhone, kind: PHONE },
  { name: "contactEmail", shownAs: "contactEmail", label: "update-profile.email", Icon: IconMail, kind: EMAIL },
  {
    name: "website",
    shownAs: "website",
    label: "update-profile.website",
    Icon: IconWebsite,
    kind: PAGE,
    isForOrgs: true,
  },
  { name: "facebook", shownAs: "facebookUrl", label: "update-profile.facebook", Icon: IconFacebook, kind: PAGE },
  { name: "tiktok", shownAs: "tiktokUrl", label: "update-profile.tiktok", Icon: IconTiktok, kind: PAGE },
  { name: "youtube", shownAs: "youtubeUrl", label: "update-profile.youtube", Icon: IconYoutube, kind: PAGE },
] as const satisfies readonly Described[];

export type LinkName = (typeof LINKS)[number]["name"];
export type ProfileLink = Described & (typeof LINKS)[number];
export type Links = { readonly [name in LinkName]?: string | null | undefined };

/** Organisations are asked for more. */
export const profileLinks = (type: AccountType): readonly ProfileLink[] =>
  LINKS.filter((link: Described) => type === "ORG" || !link.isForOrgs);

const each = <Value>(valueOf: (link: ProfileLink) => Value) =>
  Object.fromEntries(LINKS.map((link) => [link.name, valueOf(link)])) as Record<LinkName, Value>;

export const ownLinks = (profile: UserProfile): Links => each(({ name }) => profile[name]);

export function shownLinks(profile: UserFullProfile): Links {
  const shown = profileLinks(accountType(profile));
  return each((link) => (shown.includes(link) ? profile[link.shownAs] : null));
}

/** What is wrong with what was typed. */
export const linkChecks = (typed: Links): Check<Links>[] =>
  LINKS.flatMap(({ name, kind: { isValid, error } }: ProfileLink) => {
    const written = typed[name];
    return isValid && error ? [[name, !isNullOrEmpty(written) && !isValid(written ?? ""), t(error)] as const] : [];
  });

/** Makes a whole address of a page that was typed without "https://" or with capitals there. */
export const completeLink = ({ kind }: ProfileLink, written: string | null | undefined): string | null =>
  kind === PAGE && written ? withScheme(written) : (written ?? null);

/** What the server is sent. What this kind of account isn't asked for goes back as it came. */
export function sentLinks(typed: Links, type: AccountType): Record<LinkName, string | null> {
  const asked = profileLinks(type);
  return each((link) => (asked.includes(link) ? completeLink(link, typed[link.name]) : (typed[link.name] ?? null)));
}
