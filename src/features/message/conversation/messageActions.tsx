/*
 * Answers a long press on a message with the sheet that suits it. A thank-you card can be saved or
 * shared as a picture, which is drawn from its element only once that is chosen. Other messages
 * can be deleted, and copied if they have no pictures. Deleting goes from the question to the
 * server and then to the conversation's view model, in that order, so a message leaves the screen
 * only after the server's part is done.
 */
import { logError } from "../../../core/log.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { copyText } from "../../../platform/clipboard.ts";
import { elementPhoto } from "../../../platform/pictures/elementPhoto.ts";
import { savePicture, sharePhotoFile } from "../../../platform/pictures/photoFiles.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { showGoSettingSavePhotoPermission } from "../../../widgets/dialogs/prompts.tsx";
import { MessageClient } from "../MessageClient.ts";
import { showCopyOrDeleteMessageBottomSheet, showSaveOrShareImageBottomSheet } from "../messageSheets.tsx";
import type { MessageDetail } from "../records.ts";
import { ItemMessageDetail } from "./bubbles/ItemMessageDetail.tsx";
import type { DetailMessageViewModel } from "./DetailMessageViewModel.ts";

/**
 * A message without content copies an empty text. The toast waits for the clipboard, so a refused
 * copy shows the failure alone.
 */
async function copy({ content }: MessageDetail): Promise<void> {
  try {
    await copyText(content ?? "");
    showToastSuccessMessage(t("message.copy-message-detail-success"));
  } catch (failure) {
    showFailure(failure, t("message.copy-message-detail-failed"));
  }
}

async function confirmDelete(model: DetailMessageViewModel, message: MessageDetail): Promise<void> {
  const isSure = await ask({
    newStyle: true,
    title: t("message.delete-message-detail-confirm-title"),
    message: t("message.delete-message-detail-confirm-content"),
    okText: t("base.delete"),
    cancelText: t("base.cancel"),
  });
  // Nothing has been sent or changed up to here, so saying no needs no undoing.
  if (!isSure) return;
  const failed = t("message.delete-message-detail-failed");
  // The call is handed over as a function with its argument, not started here, together with the
  // text for a failure. Anything but success ends here, and the message stays in the conversation.
  if (!(await isDone([MessageClient.deleteMessageContent, message.id], {}, failed))) return;
  model.remove(message);
  showToastSuccessMessage(t("message.delete-message-detail-success"));
}

/**
 * Covers just the drawing with the loading sign, not the saving or sharing after it. A failed
 * drawing rejects, and each caller deals with that in its own way.
 */
const drawCard = (card: HTMLElement) =>
  whileLoading(() => elementPhoto(card, "quenara_message_thanks_for_your_donation.png"));

async function save(card: HTMLElement): Promise<void> {
  try {
    // There are three outcomes: a saved picture brings the toast, a false result asks for the
    // permission to save photos, and a thrown failure, also one from drawing, goes to the error
    // dialog.
    if (await savePicture(await drawCard(card))) showToastSuccessMessage(t("base.save-photo-success"));
    else await showGoSettingSavePhotoPermission();
  } catch (failure) {
    showFailure(failure, t("base.save-photo-error"));
  }
}

/**
 * Unlike `save`, this shows the user nothing when it fails: whatever is thrown, by drawing or by
 * sharing, is only logged.
 */
async function share(card: HTMLElement): Promise<void> {
  try {
    await sharePhotoFile(await drawCard(card), "");
  } catch (failure) {
    logError("A thank-you card wasn't shared", failure);
  }
}

/** Offers what can be done with a message. */
export function longPressMessage(
  model: DetailMessageViewModel,
  message: MessageDetail,
  partner: UserSimple | undefined,
): void {
  if (message.systemMessage) {
    // The card is rendered anew for the sheet, without an avatar. `save` and `share` get the
    // element of a card as their argument, which is why they are passed on uncalled.
    const card = <ItemMessageDetail message={message} partner={partner} showAvatar={false} />;
    showSaveOrShareImageBottomSheet(card, save, share);
    return;
  }
  // Missing `medias` count as none. With pictures the copy action is undefined, so the sheet gets
  // only the deletion, even if the message also has text.
  const hasPictures = (message.medias ?? []).length > 0;
  const remove = () => void confirmDelete(model, message);
  showCopyOrDeleteMessageBottomSheet(remove, hasPictures ? undefined : () => void copy(message));
}
