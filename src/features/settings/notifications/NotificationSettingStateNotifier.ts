import { logError } from "../../../core/log.ts";
import { lastWish } from "../../../core/state/lastWish.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { provider, ViewModel } from "../../../core/state/ViewModel.ts";
import { needsPushPermission, pushPermission, type PushPermission } from "../../../platform/push/push.ts";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { NotificationClient, type NotificationSetting } from "../../notification/NotificationClient.ts";
import {
  checkRequestRegisterToken,
  requestSystemNotificationPermission,
} from "../../notification/NotificationService.tsx";

interface NotificationSettingState {
  /** What the server holds; nothing until it has told. */
  readonly setting: NotificationSetting | undefined;
  /** Why the newest isn't there. */
  readonly failure: unknown;
  /** What the system allows. Where the app needn't ask it, everything. */
  readonly permission: PushPermission;
}

const isRefused = (permission: PushPermission) => permission === "denied" || permission === "not-determined";

/** Whether anything reaches the user: they want it, and the system lets it through. */
export const receivesNotifications = ({ setting, permission }: NotificationSettingState): boolean =>
  setting?.allowReceiveNotification === true && !isRefused(permission);

/** What the signed-in user wants to be told of. */
export class NotificationSettingStateNotifier extends ViewModel<NotificationSettingState> {
  /** Of several reads and changes, the newest counts. */
  private run = 0;
  /** The settings were last looked at while the system let nothing through. */
  private wasRefused = false;
  /** What is on its way to the server, which still tells something else. */
  private wished: Partial<NotificationSetting> = {};
  private readonly stopLooking = lookAgain.sub(() => void (this.state.setting && this.fetchNotificationSetting()));

  constructor() {
    super({ setting: undefined, failure: undefined, permission: "authorized" });
  }

  override dispose(): void {
    this.stopLooking();
    super.dispose();
  }

  async fetchNotificationSetting(): Promise<void> {
    const run = ++this.run;
    this.update({ failure: undefined });
    try {
      const setting = await this.ask(() => NotificationClient.getNotificationConfig());
      if (run === this.run) this.update({ setting: { ...setting, ...this.wished } });
    } catch (failure) {
      logError("Load notification setting err", failure);
      if (run === this.run) this.update({ failure });
    }
  }

  /** The same, with what the system says. */
  async fetchCheckNotificationSetting(): Promise<void> {
    const [permission] = await Promise.all([
      needsPushPermission ? pushPermission() : ("authorized" as const),
      this.fetchNotificationSetting(),
    ]);
    this.update({ permission });
  }

  /**
   * The same for the page of these settings, and whenever somebody comes back to it: the main switch follows the system's
   * permission when that was taken away, or given since the last look.
   */
  async checkAllowNotification(): Promise<void> {
    await this.fetchCheckNotificationSetting();
    const { setting, permission } = this.state;
    const [wasRefused, isNowRefused] = [this.wasRefused, isRefused(permission)];
    if (!setting) return;
    this.wasRefused = isNowRefused;
    if (isNowRefused && setting.allowReceiveNotification)
      await choose("allowReceiveNotification", false, true).catch((failure: unknown) =>
        logError("The server doesn't know that nothing gets through", failure),
      );
    if (wasRefused && !isNowRefused) await this.receiveAgain();
  }

  /** The main switch. Without the system's permission, it first leads to that. */
  async handleChangeAllowReceiveNotification(value: boolean): Promise<void> {
    if (!value) return this.change("allowReceiveNotification", false);
    if (isRefused(this.state.permission)) {
      if (!(await requestSystemNotificationPermission())) return;
      this.update({ permission: "authorized" });
      this.wasRefused = false;
    }
    await this.receiveAgain();
  }

  /** Makes a choice. It shows at once, and goes back when the server refuses. */
  async change(choice: keyof NotificationSetting, isOn: boolean): Promise<void> {
    if (!this.state.setting) return;
    this.wished = { ...this.wished, [choice]: isOn };
    const chosen = choose(choice, isOn, !isOn).finally(() => {
      const { [choice]: _, ...others } = this.wished;
      this.wished = others;
    });
    await accepted(chosen);
    void this.fetchNotificationSetting(); // another phone may have made other choices, and only the answer may have got lost
  }

  private async receiveAgain(): Promise<void> {
    void checkRequestRegisterToken();
    await this.change("allowReceiveNotification", true);
  }

  show(changes: Partial<NotificationSetting>): void {
    const { setting } = this.state;
    this.run++;
    if (setting) this.update({ setting: { ...setting, ...changes } });
  }
}

export const notificationSettingProvider = provider(() => new NotificationSettingStateNotifier());

/** All choices are saved at once: each save begins with what the server has after the one before. */
const save = (changes: Partial<NotificationSetting>): Promise<unknown> =>
  NotificationClient.updateNotificationConfig(async () => ({
    ...(await NotificationClient.getNotificationConfig()),
    ...changes,
  }));

const choose = lastWish<boolean>({
  show: (choice, isOn) => notificationSettingProvider.read().show({ [choice]: isOn }),
  send: (choice, isOn) => save({ [choice]: isOn }),
  read: async (choice) => (await NotificationClient.getNotificationConfig())[choice as keyof NotificationSetting],
});
