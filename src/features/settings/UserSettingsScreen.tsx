import { useEffect, type ReactNode } from "react";
import { accountType, accountTypeText } from "../../core/enumerations.ts";
import { shortened } from "../../core/formats/shortened.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import type { UserProfile } from "../../core/records/users.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { systemName } from "../../platform/systemName.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { RefreshArea } from "../../widgets/lists/RefreshArea.tsx";
import { RowInfoItem } from "../../widgets/RowInfoItem.tsx";
import { SectionHeading } from "../../widgets/texts/SectionHeading.tsx";
import { openLoginMethod } from "../account/routes.ts";
import { UserHeader } from "../profile/cards/UserHeader.tsx";
import { userProfileViewModelProvider, useUserLogged } from "../profile/UserProfileViewModel.ts";
import { askToDeleteAccount, askToLogout, changeEmail, changePassword, changeUsername } from "./accountChanges.tsx";
import {
  notificationSettingProvider,
  receivesNotifications,
} from "./notifications/NotificationSettingStateNotifier.ts";
import { openNotificationSetting, openPersonalSetting, openTargetSetting } from "./routes.ts";
import { SettingRow } from "./SettingRow.tsx";

const LONGEST_NAME = 20;
const ACCENT = "text-headline-medium text-tag";

async function refresh(): Promise<void> {
  await userProfileViewModelProvider.read().loadProfile();
  void configViewModelProvider.read().fetchConfig();
}

/** The same for who asks for it by pulling the page down, and would take silence for success. */
async function pullDown(): Promise<void> {
  await refresh();
  const { failure } = userProfileViewModelProvider.read().state;
  if (failure !== undefined) showFailure(failure, t("base.fail_to_load"));
}

/** The signed-in user's account, and what of it can be changed. */
export default function UserSettingsScreen(): ReactNode {
  const profile = useUserLogged();
  const type = accountType(profile);
  const notifications = useViewModel(notificationSettingProvider);
  const notificationState = useViewState(notifications, (state) => state);
  useEffect(() => {
    void refresh();
    void notifications.fetchCheckNotificationSetting();
  }, [notifications]);

  const isNotified = receivesNotifications(notificationState);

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
  ];

  return (
    <>
      <MAppBar title={t("user-settings.title")} />
      <RefreshArea onRefresh={pullDown} className="grow">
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
          <SectionHeading title={t("base.setting")} />
          <ul className="-mt-3">
            {profile?.verified && profile.enableDonate && (
              <>
                <SettingRow title={t(accountTypeText[type])} onTap={() => openPersonalSetting()} />
                <SettingRow title={t("user-settings.target")} onTap={() => openTargetSetting()} />
              </>
            )}
            <SettingRow
              title={t("user-settings.notification")}
              subtitle={notificationState.setting && t(isNotified ? "notification.turn-on" : "notification.turn-off")}
              onTap={() => openNotificationSetting()}
            />
          </ul>
          <div className="mt-auto flex justify-between pt-4">
            <button type="button" onClick={() => void askToLogout()} className="text-title-small py-4 text-14">
              {t("user-settings.logout")}
            </button>
            {systemName === "IOS" && (
              <button
                type="button"
                onClick={() => void askToDeleteAccount()}
                className="text-title-small py-4 text-14 text-error"
              >
                {t("user-settings.delete-account")}
              </button>
            )}
          </div>
        </div>
      </RefreshArea>
    </>
  );
}
