import type { ReactNode } from "react";
import { accountType } from "../../../core/enumerations.ts";
import { webAddress } from "../../../core/formats/webAddress.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import { showWarningMessage } from "../../../widgets/dialogs/messages.tsx";
import { profileLinks, type ProfileLink } from "../../profile/profileLinks.ts";

/** What the device opens for it. People write these themselves, so nothing else than its own kind gets through. */
function addressOf({ field }: ProfileLink, profile: UserFullProfile): string | undefined {
  const written = profile[field]?.trim();
  if (!written) return undefined;
  if (field === "phone") return `tel:${written.replace(/[^\d+]/g, "")}`;
  if (field === "contactEmail") return `mailto:${written.split("@").map(encodeURIComponent).join("@")}`;
  return webAddress(written)?.href;
}

/** Where else somebody is found. */
export function ContactLinks({ profile }: { profile: UserFullProfile }): ReactNode {
  const follow = (link: ProfileLink) => {
    const address = addressOf(link, profile);
    if (address) void openOutside(address);
    else showWarningMessage(t("user-page.not-setup"));
  };
  return (
    <div className="flex justify-center">
      {profileLinks(accountType(profile)).map((link) => (
        <button
          key={link.field}
          type="button"
          aria-label={t(link.label)}
          onClick={() => follow(link)}
          className="grid size-10 place-items-center text-primary"
        >
          <link.Icon className="size-6" />
        </button>
      ))}
    </div>
  );
}
