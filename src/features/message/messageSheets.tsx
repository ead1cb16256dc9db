import type { ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { showActionSheet } from "../../widgets/sheets/ActionSheet.tsx";
import { SaveOrShareDialog, type CaptureAction } from "./SaveOrShareDialog.tsx";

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
