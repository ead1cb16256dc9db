import { logError } from "../../../core/log.ts";
import { flipTo } from "../../../core/state/flipTo.ts";
import { lastWish } from "../../../core/state/lastWish.ts";
import { Records } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MessageClient } from "../MessageClient.ts";

interface NotifySetting {
  /** The conversation's. */
  readonly id: string;
  readonly enableNotify: boolean;
  /** The server has told it. What is shown may be wrong otherwise. */
  readonly isKnown: boolean;
}

/** Whether the signed-in user is told of new messages in a conversation. */
export const notifySettings = new Records<NotifySetting>();

export async function loadNotifySetting(id: string): Promise<void> {
  try {
    notifySettings.keepWhole({ id, enableNotify: await MessageClient.getOnOfNotify(id), isKnown: true });
  } catch (failure) {
    logError("Nobody knows whether a conversation is muted", failure);
  }
}

const turn = lastWish<boolean>({
  show: (id, enableNotify) => notifySettings.change(id, { enableNotify }),
  send: (id, isOn) =>
    flipTo(isOn, { flip: () => MessageClient.onOfNotify(id), read: () => MessageClient.getOnOfNotify(id) }),
});

/** Changes it. While it isn't known, it is only asked for. */
export async function onSwitchNotifyChange(id: string, value: boolean): Promise<void> {
  const setting = notifySettings.get(id);
  if (!setting?.isKnown) return loadNotifySetting(id);
  const failed = t(value ? "message.turn-on-notification-failed" : "message.turn-off-notification-failed");
  const isLast = await accepted(turn(id, value, setting.enableNotify), {}, failed);
  if (isLast)
    showToastSuccessMessage(
      t(value ? "message.turn-on-notification-success" : "message.turn-off-notification-success"),
    );
  if (isLast === undefined) await loadNotifySetting(id); // it may have been changed all the same
}
