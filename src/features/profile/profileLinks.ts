import type { ComponentType, SVGProps } from "react";
import IconFacebook from "~icons/tabler/brand-facebook";
import IconTiktok from "~icons/tabler/brand-tiktok";
import IconYoutube from "~icons/tabler/brand-youtube";
import IconMail from "~icons/tabler/mail";
import IconPhone from "~icons/tabler/phone";
import IconWebsite from "~icons/tabler/world";
import type { AccountType } from "../../core/enumerations.ts";
import type { LinkField } from "./UpdateProfileViewModel.ts";

export interface ProfileLink {
  readonly field: LinkField;
  readonly label: string;
  readonly Icon: ComponentType<SVGProps<SVGSVGElement>>;
  readonly keyboardType?: "tel" | "email";
}

const PHONE: ProfileLink = { field: "phone", label: "update-profile.phone", Icon: IconPhone, keyboardType: "tel" };
const EMAIL: ProfileLink = {
  field: "contactEmail",
  label: "update-profile.email",
  Icon: IconMail,
  keyboardType: "email",
};
const WEBSITE: ProfileLink = { field: "website", label: "update-profile.website", Icon: IconWebsite };
const NETWORKS: readonly ProfileLink[] = [
  { field: "facebookUrl", label: "update-profile.facebook", Icon: IconFacebook },
  { field: "tiktokUrl", label: "update-profile.tiktok", Icon: IconTiktok },
  { field: "youtubeUrl", label: "update-profile.youtube", Icon: IconYoutube },
];

/** How somebody can be reached beyond the app, in the order of their page. */
export const profileLinks = (type: AccountType): readonly ProfileLink[] => [
  PHONE,
  EMAIL,
  ...(type === "ORG" ? [WEBSITE] : []),
  ...NETWORKS,
];
