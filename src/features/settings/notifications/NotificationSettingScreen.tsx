import { useEffect, type ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { needsPushPermission } from "../../../platform/push/push.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { SwitchRow } from "../SwitchRow.tsx";
import { notificationSettingProvider, receivesNotifications } from "./NotificationSettingStateNotifier.ts";

const KINDS = [
  {
    field: "notifyYourAccount",
    title: "notification.notification-account",
    description: "notification.notification-account-desc",
    forVerified: true,
  },
  {
    field: "notifyYourActivity",
    title: "notification.notification-activity",
    description: "notification.notification-activity-desc",
    forVerified: true,
  },
  {
    field: "notifyYourFollowingAccount",
    title: "notification.notification-following",
    description: "notification.notification-following-desc",
    forVerified: false,
  },
  {
    field: "notifyDonateTarget",
    title: "notification.notification-donate-target",
    description: "notification.notification-donate-target-desc",
    forVerified: false,
  },
] as const;

/** What the signed-in user is told of: nothing, or which kinds of things. */
export default function NotificationSettingScreen(): ReactNode {
  const model = useViewModel(notificationSettingProvider);
  const state = useViewState(model, (all) => all);
  const { setting, failure } = state;
  const isVerified = useUserLogged()?.verified ?? false;
  const isOn = receivesNotifications(state);

  useEffect(() => {
    void model.checkAllowNotification();
    // Somebody may come back from the system's settings.
    return needsPushPermission ? whenBack(() => void model.checkAllowNotification()) : undefined;
  }, [model]);

  if (!setting) {
    return (
      <>
        <MAppBar title={t("notification.setting-notifiction-title")} />
        {failure === undefined ? (
          <LoadingIndicator />
        ) : (
          <ErrorContent
            type={errorScreenType(failure) ?? "SERVER_ERROR"}
            onReload={() => void model.checkAllowNotification()}
          />
        )}
      </>
    );
  }
  return (
    <>
      <MAppBar title={t("notification.setting-notifiction-title")} />
      <div className="grow overflow-y-auto px-4 pb-safe">
        <SwitchRow
          title={t("notification.allow-push-notifications")}
          value={isOn}
          onChanged={(value) => void model.handleChangeAllowReceiveNotification(value)}
        >
          {isOn
            ? t("notification.subtitle-allow-notifications-turn-on")
            : t("notification.subtitle-allow-notifications-turn-off")}
        </SwitchRow>
        {isOn && (
          <section className="-mt-3">
            <SectionHeading title={t("notification.receive-notification-about")} />
            <ul className="-mt-3 divide-y divide-divider">
              {KINDS.filter(({ forVerified }) => isVerified || !forVerified).map(({ field, title, description }) => (
                <li key={field} className="py-3">
                  <MSwitchListTile
                    title={t(title)}
                    subTitle={t(description)}
                    value={setting[field]}
                    onChanged={(value) => void model.change(field, value)}
                  />
                </li>
              ))}
            </ul>
          </section>
        )}
      </div>
    </>
  );
}
