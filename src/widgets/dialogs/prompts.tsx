import permissionPicture from "../../assets/images/photo_permission_guide.svg";
import featurePicture from "../../assets/images/popups/feature_on_working.svg";
import { t } from "../../core/texts.ts";
import { openAppSettings } from "../../platform/appSettings.ts";
import { Drawing } from "../pictures/Drawing.tsx";
import { showGeneralDialog } from "./dialogs.tsx";

/** Tells where to allow what was refused earlier. The answer comes once that is read. */
async function showGoSetting(message: string): Promise<void> {
  await showGeneralDialog({
    title: t("error.no-permission"),
    titleStyle: "text-display-large text-18",
    message,
    replaceText: [t("base.app-name"), t("base.setting")],
    icon: <Drawing src={permissionPicture} width={229} height={167} />,
    topButtonText: t("base.another-time"),
    okText: t("base.go-to-setting"),
    onOk: async (close) => {
      close();
      await openAppSettings();
    },
    buttonWidth: 250,
  }).result;
}

export const showGoSettingLocationPermission = (): Promise<void> =>
  showGoSetting(t("error.goto-location-permission-guide"));

export const showGoSettingCameraPermission = (): Promise<void> =>
  showGoSetting(t("error.goto-camera-permission-guide"));

export const showGoSettingPhotoPermission = (): Promise<void> => showGoSetting(t("error.goto-photo-permission-guide"));

export const showGoSettingSavePhotoPermission = (): Promise<void> =>
  showGoSetting(t("error.goto-save-photo-permission-guide"));

export function showPopupFeatureOnWorking(): void {
  showGeneralDialog({
    title: t("base.feature-on-working"),
    titleStyle: "text-display-large text-18",
    message: t("base.comeback-later"),
    icon: <Drawing src={featurePicture} width={200} height={150} />,
    okText: t("base.close"),
    buttonWidth: 250,
  });
}
