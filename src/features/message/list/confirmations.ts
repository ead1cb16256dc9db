import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { seenIn } from "../deleteRooms.ts";
import type { MessageModel } from "../records.ts";
import type { ListMessageViewModel } from "./ListMessageViewModel.ts";

const BUTTONS = () => ({ newStyle: true, okText: t("base.delete"), cancelText: t("base.cancel") });

/** Deletes one conversation, if the user is sure. */
export async function confirmDeleteOne(model: ListMessageViewModel, { id, user }: MessageModel): Promise<void> {
  const seen = seenIn([id]);
  const isSure = await ask({
    ...BUTTONS(),
    title: t("message.delete-message-confirm-title"),
    message: `${t("message.delete-message-confirm-content1")}*****${t("message.delete-message-confirm-content2")}`,
    replaceText: [user.fullname ?? ""],
  });
  if (isSure) await model.delete([id], seen);
}

/** Deletes those that are picked now, or all that are shown, if the user is sure. */
export async function confirmDeleteAll(model: ListMessageViewModel): Promise<void> {
  const { concerned } = model;
  if (concerned.length === 0) return;
  const seen = seenIn(concerned);
  const isSure = await ask({
    ...BUTTONS(),
    title: t("message.delete-list-message-confirm-title", concerned.length),
    message: t("message.delete-list-message-confirm-content", concerned.length),
  });
  if (isSure) await model.delete(concerned, seen);
}
