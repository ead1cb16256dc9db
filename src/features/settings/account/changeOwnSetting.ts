import { lastWish } from "../../../core/state/lastWish.ts";
import { accepted } from "../../../widgets/dialogs/attempt.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userProfileViewModelProvider, type UserProfileViewModel } from "../../profile/UserProfileViewModel.ts";

interface OwnSetting {
  readonly send: (isOn: boolean) => Promise<unknown>;
  readonly show: (profile: UserProfileViewModel, isOn: boolean) => void;
}

const SETTINGS = {
  showFrame: { send: UserClient.updateFrame, show: (profile, isOn) => profile.avatarFrameUpdate(isOn) },
  autoOffDonateTarget: {
    send: UserClient.pauseTarget,
    show: (profile, isOn) => profile.updateAutoOffDonateTarget(isOn),
  },
  autoMapTransactionDonateTarget: {
    send: UserClient.autoMapTransactionDonateTarget,
    show: (profile, isOn) => profile.updateAutoMapTransactionDonateTarget(isOn),
  },
} satisfies Record<string, OwnSetting>;
type Name = keyof typeof SETTINGS;

const turn = lastWish<boolean>({
  show: (name, isOn) => SETTINGS[name as Name].show(userProfileViewModelProvider.read(), isOn),
  send: (name, isOn) => SETTINGS[name as Name].send(isOn),
  read: async (name) => (await UserClient.loadUserProfile())[name as Name] ?? false,
});

/** Turns a setting of the account on or off. It shows at once, and goes back when the server refuses. */
export async function changeOwnSetting(name: Name, isOn: boolean): Promise<void> {
  const profile = userProfileViewModelProvider.read();
  await accepted(turn(name, isOn, !isOn));
  void profile.loadProfile(); // the frame changes the photo, and a failure tells nothing for certain
}
