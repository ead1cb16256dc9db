import { openMainMenu } from "../../core/navigation/mainMenu.ts";
import { setTokenInfo, type TokenInfo } from "../../core/server/session.ts";
import { userProfileViewModelProvider } from "../profile/UserProfileViewModel.ts";
import { lastLoginEmail } from "./lastLoginEmail.ts";

/** Signs in with new tokens, and gets their owner's profile. The address is given when it was the way in. */
export async function saveToken(tokens: TokenInfo, email?: string): Promise<void> {
  await setTokenInfo(tokens);
  if (email !== undefined) lastLoginEmail.set(email);
  await userProfileViewModelProvider.read().loadProfile();
}

/**
 * Ends nearly every way of signing in and registering: the app starts anew for its user. Call it within `attempt`, whose
 * overlay then stays until the main frame stands.
 */
export async function saveTokenAndGoHome(tokens: TokenInfo, email?: string): Promise<void> {
  await saveToken(tokens, email);
  openMainMenu({ isFromLogin: true });
}
