import type { ReactNode } from "react";
import { accountType } from "../../../core/enumerations.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import { showWarningMessage } from "../../../widgets/dialogs/messages.tsx";
import { profileLinks, type ProfileLink } from "../../profile/profileLinks.ts";

/** Where else somebody is found. */
export function ContactLinks({ profile }: { profile: UserFullProfile }): ReactNode {
  const follow = ({ shownAs, kind }: ProfileLink) => {
    const written = profile[shownAs]?.trim();
    const address = written && kind.addressOf(written);
    if (address) void openOutside(address);
    else showWarningMessage(t("user-page.not-setup"));
  };
  return (
    <div className="flex justify-center">
      {profileLinks(accountType(profile)).map((link) => (
        <button
          key={link.name}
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
