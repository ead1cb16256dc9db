import featurePicture from "../../assets/images/feature_on_working.svg";
import locationPicture from "../../assets/images/photo_permission_guide.svg";
import { t } from "../../core/texts.ts";
import { openAppSettings } from "../../platform/appSettings.ts";
import { showGeneralDialog } from "./dialogs.tsx";
import { Drawing } from "../pictures/Drawing.tsx";

/** Tells where to allow the app to know the position. */
export function showGoSettingLocationPermission(): void {
  showGeneralDialog({
    title: t("error.no-permission"),
    titleStyle: "text-display-large text-18",
    message: t("error.goto-location-permission-guide"),
    replaceText: [t("base.app-name"), t("base.setting")],
    icon: <Drawing src={locationPicture} width={229} height={167} />,
    topButtonText: t("base.another-time"),
    okText: t("base.go-to-setting"),
    onOk: (close) => {
      close();
      return openAppSettings();
    },
    buttonWidth: 250,
  });
}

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
