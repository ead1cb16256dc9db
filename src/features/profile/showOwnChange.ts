import { logError } from "../../core/log.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { homeFeedViewModelProvider } from "../feed/HomeFeedViewModel.ts";
import { ownPostsChange } from "../userPage/ownPostsChange.ts";
import { fullProfiles } from "./follows.ts";
import { loadFullProfile } from "./fullProfile.ts";
import { userLogged, userProfileViewModelProvider } from "./UserProfileViewModel.ts";

/** How long what is new may keep the user waiting once the server has it, in milliseconds. */
const PATIENCE = 3000;

/** Shows on the user's own pages what has changed there. The change stands, whatever fails here. */
export async function renewOwnProfile(): Promise<void> {
  const id = userLogged()?.id;
  const loads = [userProfileViewModelProvider.read().loadProfile()];
  const page = id !== undefined && fullProfiles.get(id) ? loadFullProfile(id) : undefined;
  await withinTime(Promise.all([...loads, page]), PATIENCE).catch((failure: unknown) =>
    logError("The change shows later", failure),
  );
}

/** The same for a new name or photo, which shows wherever its owner is seen. */
export function showOwnChange(): Promise<void> {
  void homeFeedViewModelProvider.read().refreshData();
  ownPostsChange.broadcast();
  return renewOwnProfile();
}
