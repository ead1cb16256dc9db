import type { ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import IconEdit from "~icons/tabler/pencil";
import { accountType, textEditInfo } from "../../../core/enumerations.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { throttle } from "../../../core/timing/pace.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { shareUrl } from "../../../widgets/sharing.ts";
import { openMenuScreen } from "../../menu/routes.ts";
import { openUpdateProfile } from "../../profile/routes.ts";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { HeaderButton } from "./HeaderButton.tsx";

/** What one does with one's own page. */
export function OwnActions({ profile }: { profile: UserFullProfile }): ReactNode {
  const share = async (url: string) => {
    await shareUrl({ url });
    userProfileViewModelProvider.read().toggleShowButtonShare();
  };
  const { permalink } = profile;
  return (
    <>
      <PrimaryButton
        text={t("base.share")}
        onPressed={permalink ? () => throttle(() => void share(permalink), 500) : undefined}
      />
      <HeaderButton
        icon={IconEdit}
        label={t(textEditInfo[accountType(profile)])}
        onTap={() => void openUpdateProfile({ profile })}
      />
      <HeaderButton icon={IconMore} label={t("user-page.menu")} onTap={() => void openMenuScreen()} />
    </>
  );
}
