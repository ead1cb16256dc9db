import { logError } from "../../core/log.ts";
import { preference } from "../../core/stores.ts";
import { provider, useViewModel, useViewState, ViewModel } from "../../core/ViewModel.ts";
import { UserProfile } from "../../core/users.ts";
import { UserClient } from "./UserClient.ts";

const cachedProfile = preference("profile", UserProfile);

export interface UserProfileState {
  readonly loading: boolean;
  readonly userProfile: UserProfile | undefined;
  /** Why the newest profile isn't there. */
  readonly failure: unknown;
}

/** The signed-in user's own profile. */
export class UserProfileViewModel extends ViewModel<UserProfileState> {
  constructor() {
    super({ loading: false, userProfile: undefined, failure: undefined });
  }

  /** Shows the profile of the last run at once, unless it is `refreshing`, and then the server's. */
  async loadProfile({ refreshing = false } = {}): Promise<UserProfile | undefined> {
    const cached = refreshing ? undefined : cachedProfile.get();
    this.update({ loading: true, ...(cached && { userProfile: cached }) });
    try {
      const userProfile = await UserClient.loadUserProfile();
      this.update({ loading: false, userProfile, failure: undefined });
      cachedProfile.set(userProfile);
      return userProfile;
    } catch (failure) {
      logError("Load Profie Err", failure);
      this.update({ loading: false, failure });
      return undefined;
    }
  }
}

export const userProfileViewModelProvider = provider(() => new UserProfileViewModel());

/** The signed-in user's profile as it is now; nothing while nobody is signed in. */
export function userLogged(): UserProfile | undefined {
  return userProfileViewModelProvider.read().state.userProfile;
}

export function useUserLogged(): UserProfile | undefined {
  return useViewState(useViewModel(userProfileViewModelProvider), (state) => state.userProfile);
}
