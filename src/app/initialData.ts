import { getTokenInfo } from "../core/server/session.ts";
import { fetchBackground } from "../features/composer/background/backgrounds.ts";
import { checkRequestRegisterToken } from "../features/notification/NotificationService.tsx";
import { userProfileViewModelProvider } from "../features/profile/UserProfileViewModel.ts";

/** Loads what somebody who is signed in needs on many screens. Each part minds its own failures. */
export function fetchInitialData(): void {
  if (!getTokenInfo()) return;
  void userProfileViewModelProvider.read().loadProfile();
  void checkRequestRegisterToken();
  void fetchBackground();
}
