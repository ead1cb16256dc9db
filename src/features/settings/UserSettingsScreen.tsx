import { useEffect, type ReactNode } from "react";
import { configViewModelProvider } from "../../core/ConfigViewModel.ts";
import { accountType, textEditInfo } from "../../core/enumerations/accounts.ts";
import { shortened } from "../../core/formats/shortened.ts";
import { t } from "../../core/texts.ts";
import type { UserProfile } from "../../core/users.ts";
import { attempt } from "../../widgets/dialogs/attempt.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { RowInfoItem } from "../../widgets/RowInfoItem.tsx";
import { openLoginMethod } from "../account/routes.ts";
import { UserHeader } from "../profile/cards/UserHeader.tsx";
import { loadFullProfile } from "../profile/fullProfile.ts";
import { openUpdateProfile } from "../profile/routes.ts";
import { userProfileViewModelProvider, useUserLogged } from "../profile/UserProfileViewModel.ts";
import { askToLogout, changeEmail, changePassword, changeUsername } from "./accountChanges.tsx";

const LONGEST_NAME = 20;
const ACCENT = "text-headline-medium text-tag";

async function refresh(): Promise<void> {
  await userProfileViewModelProvider.read().loadProfile();
  void configViewModelProvider.read().fetchConfig();
}

async function editPage({ id }: UserProfile): Promise<void> {
  const profile = await attempt(() => loadFullProfile(id));
  if (profile) void openUpdateProfile({ profile });
}

/** The signed-in user's account, and what of it can be changed. */
export default function UserSettingsScreen(): ReactNode {
  const profile = useUserLogged();
  const type = accountType(profile);
  useEffect(() => void refresh(), []);

  const rows = [
    {
      title: t("user-settings.email"),
      value: profile?.email || t("user-settings.add-email"),
      ...(!profile?.email && { valueStyle: ACCENT }),
      change: changeEmail,
    },
    {
      title: type === "ORG" ? t("update-profile.account-org-name") : t("user-settings.user-id"),
      value: shortened(profile?.username ?? "", LONGEST_NAME, LONGEST_NAME - 1),
      change: async (of: UserProfile) => {
        await changeUsername(of);
        await refresh();
      },
    },
    {
      title: t("user-settings.password"),
      value: t("user-settings.change-password"),
      valueStyle: ACCENT,
      change: changePassword,
    },
    {
      title: t("user-settings.login-method"),
      value: String(profile?.authenticationMethods?.length ?? ""),
      change: () => openLoginMethod(),
    },
    { title: t(textEditInfo[type]), value: "", change: editPage },
  ];

  return (
    <>
      <MAppBar title={t("user-settings.title")} />
      <RefreshArea onRefresh={refresh} className="grow">
        <div className="flex grow flex-col px-4 pb-safe">
          <div className="mt-2 mb-6">
            <UserHeader profile={profile} />
          </div>
          <ul>
            {rows.map(({ change, ...row }) => (
              <li key={row.title} className="border-b border-divider">
                <RowInfoItem {...row} showArrow onTap={() => profile && change(profile)} />
              </li>
            ))}
          </ul>
          <button
            type="button"
            onClick={() => void askToLogout()}
            className="text-title-small mt-auto self-start py-4 text-14"
          >
            {t("user-settings.logout")}
          </button>
        </div>
      </RefreshArea>
    </>
  );
}
