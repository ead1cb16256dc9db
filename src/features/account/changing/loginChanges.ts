import type { SocialProvier } from "../../../core/enumerations.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { once } from "../../../core/server/once.ts";
import { getTokenInfo } from "../../../core/server/session.ts";
import { whileSigningOut } from "../../../widgets/dialogs/checkRequireLogin.tsx";
import { UserClient } from "../../profile/UserClient.ts";
import { userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { AuthClient } from "../AuthClient.ts";
import type { SentCode } from "../steps/EmailForm.ts";

// Each of these can be tried again. What the server has done although its answer was lost shows in the user's profile.

const inProfile = (isDone: (profile: UserProfile) => boolean) =>
  ({
    find: async (): Promise<unknown> => isDone(await UserClient.loadUserProfile()) || undefined,
    explainedBy: "any refusal",
  }) as const;

/**
 * True where the server has refused what it had done already, as the answer to that got lost and its user began anew.
 * Fails with any other refusal.
 */
export async function findDone(refusal: unknown, isDone: (profile: UserProfile) => boolean): Promise<true> {
  if (refusal instanceof BusinessException && isDone(await UserClient.loadUserProfile())) return true;
  throw refusal;
}

export const has = (email: string) => (profile: UserProfile) => profile.email?.toLowerCase() === email.toLowerCase();

export function changingEmail({ email, requestId }: SentCode): () => Promise<unknown> {
  const change = once();
  return () => change<unknown>(() => AuthClient.updateEmail(email, requestId), inProfile(has(email)));
}

export const signsInWith = (email: string) => (profile: UserProfile) =>
  has(email)(profile) && isLinked("EMAIL")(profile);

/** Lets an account that has only social logins sign in by e-mail as well. */
export function addingEmail({ email, requestId }: SentCode): (password: string) => Promise<unknown> {
  const add = once();
  return (password) =>
    add<unknown>(() => AuthClient.linkEmail(email, password, requestId), inProfile(signsInWith(email)));
}

export const isCalled = (username: string) => (profile: UserProfile) => profile.username === username;

export function changingUsername(username: string): (password: string) => Promise<unknown> {
  const change = once();
  return (password) =>
    change<unknown>(() => AuthClient.changeUsername(username, password), inProfile(isCalled(username)));
}

const isLinked =
  (method: SocialProvier) =>
  ({ authenticationMethods }: UserProfile): boolean =>
    authenticationMethods?.includes(method) === true;

/** Adds a way to sign in. What the service has given for it can be used once. */
export const linkSocial = (service: SocialProvier, code: string | null, token: string | null): Promise<unknown> =>
  once()<unknown>(() => AuthClient.linkSocial(service, code, token), inProfile(isLinked(service)));

/** Takes a way to sign in away, which the server refuses at a second try: there is none any more, or only one other. */
export const unlinkMethod = (method: SocialProvier): Promise<unknown> =>
  once()<unknown>(
    () => (method === "EMAIL" ? AuthClient.unlinkEmail() : AuthClient.unlinkSocial(method)),
    inProfile((profile) => !isLinked(method)(profile)),
  );

/** Ends the account. No profile tells that it is gone: whoever asks for theirs is signed out then. */
export const deleteAccount = (): Promise<unknown> =>
  once()<unknown>(AuthClient.deleteAccount, {
    find: async () => {
      await whileSigningOut(() => userProfileViewModelProvider.read().loadProfile());
      return getTokenInfo() ? undefined : true;
    },
    explainedBy: "any refusal",
  });
