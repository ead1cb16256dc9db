import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { FilledText } from "../../../widgets/texts/FilledText.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { SwitchRow } from "../SwitchRow.tsx";
import { changeOwnSetting } from "./changeOwnSetting.ts";

function pauseTarget(value: boolean): void {
  const pause = () => void changeOwnSetting("autoOffDonateTarget", value);
  if (!value) return pause();
  showGeneralDialog({
    newStyle: true,
    title: t("user-settings.auto-pause-goal"),
    message: t("user-settings.connect-popup-auto-pause-goal"),
    cancelText: t("base.cancel"),
    okText: t("base.confirm"),
    onOk: (close) => {
      close();
      pause();
    },
  });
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
          onChanged={(value) => void changeOwnSetting("autoMapTransactionDonateTarget", value)}
        >
          {t("user-settings.note-automatically-write-to-the-target")}
        </SwitchRow>
      </div>
    </>
  );
}
