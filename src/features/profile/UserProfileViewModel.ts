import { logError } from "../../core/log.ts";
import { preference } from "../../core/preferences.ts";
import { UserProfile } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";
import { getTokenInfo } from "../../core/server/session.ts";
import { lookAgain } from "../../core/state/lookAgain.ts";
import { Records } from "../../core/state/Records.ts";
import { provider, useViewModel, useViewState, ViewModel } from "../../core/state/ViewModel.ts";
import { replaceLoginEmail } from "../account/lastLoginEmail.ts";
import { UserClient } from "./UserClient.ts";

const cachedProfile = preference("profile", UserProfile);
/** The server's last answer, so that the suggestion to share needn't push the feed down at the next start. */
const cachedHasShared = preference("hasSharedPage", s.boolean);

export interface UserProfileState {
  readonly loading: boolean;
  readonly userProfile: UserProfile | undefined;
  /** Why the newest profile isn't there. */
  readonly failure: unknown;
  /** Nothing suggests to share one's own page, because the user has done so or doesn't want to. */
  readonly showButtonShare: boolean;
}

/** Keeps changes from answers that may be older. */
const profiles = new Records<UserProfile>();

/** The signed-in user's own profile. */
export class UserProfileViewModel extends ViewModel<UserProfileState> {
  /** Of several at the same time, the newest counts. */
  private loads = 0;
  private suggestionChecks = 0;
  private readonly stopLooking = lookAgain.sub(() => getTokenInfo() && void this.loadProfile());

  /** Begins with the profile of the last run, so that nobody looks signed out while the newest is on its way. */
  constructor() {
    const userProfile = getTokenInfo() && cachedProfile.get();
    const showButtonShare = (userProfile && cachedHasShared.get()) ?? true;
    super({ loading: false, userProfile, failure: undefined, showButtonShare });
  }

  override dispose(): void {
    this.stopLooking();
    super.dispose();
  }

  async loadProfile(): Promise<UserProfile | undefined> {
    const load = ++this.loads;
    const isNewest = () => load === this.loads;
    this.update({ loading: true });
    try {
      const userProfile = await UserClient.loadUserProfile();
      if (isNewest()) {
        profiles.keepWhole(userProfile);
        this.show(userProfile.id);
        this.update({ loading: false, failure: undefined });
        cachedProfile.set(userProfile);
        void this.checkShowButtonShare();
      }
      return userProfile;
    } catch (failure) {
      logError("Load Profie Err", failure);
      if (isNewest()) this.update({ loading: false, failure });
      return undefined;
    }
  }

  private async checkShowButtonShare(): Promise<void> {
    const check = ++this.suggestionChecks;
    const hasShared = await UserClient.checkSuggestShareFeedUser().catch(() => undefined);
    if (check !== this.suggestionChecks) return;
    this.update({ showButtonShare: hasShared ?? false });
    if (hasShared !== undefined) cachedHasShared.set(hasShared);
  }

  /** Hides the suggestion to share one's own page: for good once the user has shared it, else until the next load. */
  toggleShowButtonShare({ isUpdate = true } = {}): void {
    this.suggestionChecks++;
    this.update({ showButtonShare: true });
    if (!isUpdate) return;
    cachedHasShared.set(true);
    UserClient.updateSuggestShareFeedUser().catch((failure: unknown) =>
      logError("Keeping the suggestion away failed", failure),
    );
  }

  // What follows shows what the server has accepted, or is being asked for.

  avatarFrameUpdate(showFrame: boolean): void {
    this.change({ showFrame });
  }

  updateAutoMapTransactionDonateTarget(autoMapTransactionDonateTarget: boolean): void {
    this.change({ autoMapTransactionDonateTarget });
  }

  updateAutoOffDonateTarget(autoOffDonateTarget: boolean): void {
    this.change({ autoOffDonateTarget });
  }

  updateEmail(email: string): void {
    this.change({ email });
  }

  updateAuthenticationMethods(authenticationMethods: string[]): void {
    this.change({ authenticationMethods });
  }

  private change(changes: Partial<UserProfile>): void {
    const { userProfile } = this.state;
    if (!userProfile) return;
    profiles.keepWhole(userProfile);
    profiles.change(userProfile.id, changes);
    this.show(userProfile.id);
  }

  private show(id: string): void {
    const old = this.state.userProfile;
    const userProfile = profiles.get(id);
    if (old?.id === id) replaceLoginEmail(old.email, userProfile?.email);
    this.update({ userProfile });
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

/** Whether somebody is the signed-in user. Where one of the two isn't known, they aren't. */
export function useIsMe(userId: string | null | undefined): boolean {
  const ownId = useUserLogged()?.id;
  return ownId !== undefined && ownId === userId;
}
