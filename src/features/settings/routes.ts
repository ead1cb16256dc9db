import { page } from "../../core/navigation/page.tsx";

export const openUserSettings = page("/user_settings", () => import("./UserSettingsScreen.tsx"));
export const openTargetSetting = page("/target_setting_screen", () => import("./account/TargetSettingScreen.tsx"));
export const openPersonalSetting = page(
  "/personal_setting_screen",
  () => import("./account/PersonalSettingScreen.tsx"),
);
export const openAvatarPhotoFrameSetting = page(
  "/avatar_photo_frame_setting_screen",
  () => import("./account/AvatarPhotoFrameSettingScreen.tsx"),
);
export const openQRCodeList = page("/qr_code_list_screen", () => import("./codes/QRCodeListScreen.tsx"));
export const openNotificationSetting = page(
  "/notification_setting_screen",
  () => import("./notifications/NotificationSettingScreen.tsx"),
);
export const openSavedActivity = page("/saved_activity", () => import("./saved/SavedActivity.tsx"));
export const openBlockList = page("/block_list_screen", () => import("./blocked/BlockListScreen.tsx"));
export const openFindBlockedAccounts = page(
  "/find_blocked_accounts",
  () => import("./blocked/FindBlockedAccounts.tsx"),
);
export const openApplication = page("/application_screen", () => import("./help/ApplicationScreen.tsx"));
export const openHelp = page("/help", () => import("./help/HelpScreen.tsx"));
export const openContact = page("/contact_screen", () => import("./help/ContactScreen.tsx"));
export const openReportToDevelopment = page(
  "/ReportToDevelopmentScreen",
  () => import("./help/ReportToDevelopmentScreen.tsx"),
);
