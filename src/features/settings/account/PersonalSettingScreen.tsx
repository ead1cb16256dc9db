import type { ReactNode } from "react";
import { accountType, type AccountType } from "../../../core/enumerations.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { openAvatarPhotoFrameSetting, openQRCodeList } from "../routes.ts";
import { SettingRow } from "../SettingRow.tsx";

const settingText: Record<AccountType, string> = {
  INDIVIDUAL: "user-settings.personal-settings",
  ORG: "user-settings.org-settings",
};

/** How the account presents itself. */
export default function PersonalSettingScreen(): ReactNode {
  const profile = useUserLogged();
  return (
    <>
      <MAppBar title={t(settingText[accountType(profile)])} />
      <ul className="px-4">
        <SettingRow title={t("user-settings.avatar")} onTap={() => openAvatarPhotoFrameSetting()} />
        <SettingRow title={t("user-settings.qr-code-list")} onTap={() => openQRCodeList()} />
      </ul>
    </>
  );
}
