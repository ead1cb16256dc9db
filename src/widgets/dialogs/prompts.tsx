import type { ReactNode } from "react";
import featurePicture from "../../assets/images/feature_on_working.svg";
import locationPicture from "../../assets/images/photo_permission_guide.svg";
import { navigator } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { openAppSettings } from "../../platform/appSettings.ts";
import { showActionSheet } from "../sheets/ActionSheet.tsx";
import { showGeneralDialog } from "./dialogs.tsx";
import { Drawing } from "../pictures/Drawing.tsx";
import { SaveOrShareDialog, type CaptureAction } from "./SaveOrShareDialog.tsx";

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

export function handleConfirmDelete(event: { readonly name?: string | null | undefined }, onDelete: () => void): void {
  showGeneralDialog({
    newStyle: true,
    title: t("event.delete-post-confirm-title"),
    messageWidget: (
      <p className="text-13 text-grey">
        {t("event.text-confirm-delete-event-1")}
        <b>"{event.name}"</b>
        {t("event.text-confirm-delete-event-2")}
      </p>
    ),
    okText: t("base.delete"),
    onOk: (close) => {
      close();
      onDelete();
    },
    cancelText: t("base.cancel"),
  });
}

export function showUnfollowBottomSheet(onUnfollow: () => void): void {
  showActionSheet({
    title: t("base.sure-to-unfollow"),
    actions: [{ label: t("base.unfollow"), run: onUnfollow, isDestructive: true }],
  });
}

export function showUnfollowCharityBottomSheet(onUnfollow: () => void): void {
  showActionSheet({
    title: t("charity-journey.sure-to-unfollow"),
    actions: [{ label: t("charity-journey.unfollow"), run: onUnfollow, isDestructive: true }],
  });
}

/** A message with nothing to copy is only asked about. */
export function showCopyOrDeleteMessageBottomSheet(onDelete: () => void, onCopy?: () => void): void {
  const remove = { label: t("message.delete-message-detail"), run: onDelete, isDestructive: true };
  if (onCopy) showActionSheet({ actions: [{ label: t("message.copy-message-detail"), run: onCopy }, remove] });
  else showActionSheet({ title: t("message.sure-to-delete-message-detail"), actions: [remove] });
}

/** Offers to save or share a card as a picture; the actions get the element that shows it. */
export function showSaveOrShareImageBottomSheet(item: ReactNode, onSave: CaptureAction, onShare: CaptureAction): void {
  navigator.open(<SaveOrShareDialog item={item} onSave={onSave} onShare={onShare} />, { kind: "dialog" });
}
