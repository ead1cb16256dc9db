import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { FilledText } from "../../../widgets/texts/FilledText.tsx";
import { UserClient } from "../../profile/UserClient.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { SwitchRow } from "../SwitchRow.tsx";
import { changeOwnSetting } from "./changeOwnSetting.ts";

const toggleTarget = (value: boolean) =>
  changeOwnSetting(
    () => UserClient.pauseTarget(value),
    (profile) => profile.updateAutoOffDonateTarget(value),
  );

const toggleAutomaticallyRecordedOnTheTarget = (value: boolean) =>
  changeOwnSetting(
    () => UserClient.autoMapTransactionDonateTarget(value),
    (profile) => profile.updateAutoMapTransactionDonateTarget(value),
  );

async function pauseTarget(value: boolean): Promise<void> {
  if (!value) {
    await toggleTarget(false);
    return;
  }
  await showGeneralDialog({
    newStyle: true,
    title: t("user-settings.auto-pause-goal"),
    message: t("user-settings.connect-popup-auto-pause-goal"),
    cancelText: t("base.cancel"),
    okText: t("base.confirm"),
    onOk: async (close) => {
      await toggleTarget(true);
      close();
    },
  }).result;
}

/** What happens by itself to all campaigns of the signed-in user. */
export default function TargetSettingScreen(): ReactNode {
  const profile = useUserLogged();
  return (
    <>
      <MAppBar title={t("user-settings.target-settings")} />
      <div className="grow overflow-y-auto px-4 pb-safe">
        <SwitchRow
          title={t("user-settings.auto-pause")}
          value={profile?.autoOffDonateTarget ?? false}
          onChanged={pauseTarget}
        >
          <FilledText
            text={t("user-settings.auto-pause-explained")}
            values={[t("user-settings.auto-pause-status")]}
            highlight="font-semibold"
          />
        </SwitchRow>
        <SwitchRow
          title={t("user-settings.automatically-write-to-the-target")}
          value={profile?.autoMapTransactionDonateTarget ?? false}
          onChanged={async (value) => {
            await toggleAutomaticallyRecordedOnTheTarget(value);
          }}
        >
          {t("user-settings.note-automatically-write-to-the-target")}
        </SwitchRow>
      </div>
    </>
  );
}
