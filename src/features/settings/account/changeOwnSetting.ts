import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { userProfileViewModelProvider, type UserProfileViewModel } from "../../profile/UserProfileViewModel.ts";

/** Changes the account at the server first, and then where the app shows it. False when the server refused. */
export async function changeOwnSetting(
  send: () => Promise<unknown>,
  show: (profile: UserProfileViewModel) => void,
): Promise<boolean> {
  const isChanged = await isDone(send);
  const profile = userProfileViewModelProvider.read();
  if (isChanged) show(profile);
  else void profile.loadProfile(); // only the answer may have got lost
  return isChanged;
}
