import unlinkPicture from "../../../assets/images/popups/unlink_popup.svg";
import type { SocialProvier } from "../../../core/enumerations.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { signOutOfSocialServices } from "../../../platform/signIn/socialSignIn.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { tellDone } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage, showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { userLogged, userProfileViewModelProvider } from "../../profile/UserProfileViewModel.ts";
import { askSocialService, toLink, type SocialService } from "../login/askSocialService.ts";
import { openAddLoginMethodStepEmail } from "../routes.ts";
import { linkSocial, unlinkMethod } from "./loginChanges.ts";

/** The ways to sign in, in the order in which they are shown. */
export const loginMethodTitles: Record<SocialProvier, string> = {
  FACEBOOK: "add-login-method.login-method-facebook",
  ZALO: "add-login-method.login-method-zalo",
  APPLE: "add-login-method.login-method-apple",
  TAVREK: "add-login-method.login-method-tavrek",
  EMAIL: "add-login-method.login-method-email",
};

const linkedMethods = (): readonly string[] => userLogged()?.authenticationMethods ?? [];

/** Shows at once what the server has accepted. */
function showMethods(methods: string[]): void {
  const profile = userProfileViewModelProvider.read();
  profile.updateAuthenticationMethods(methods);
  void profile.loadProfile();
}

export const showLinked = (method: SocialProvier): void => showMethods([...linkedMethods(), method]);

async function link(service: SocialService): Promise<void> {
  const credential = await askSocialService(service, toLink);
  if (!credential) return;
  const title = t(loginMethodTitles[service]);
  const isLinked = await isDone(() => linkSocial(service, credential.code, credential.token), {
    "social-account-used": () => showErrorMessage(t("add-login-method.social-account-used", title)),
  });
  if (isLinked) {
    showSuccessMessage(t("add-login-method.social-link-success", title));
    showLinked(service);
  } else {
    void userProfileViewModelProvider.read().loadProfile(); // only the answer may have got lost
    // Services remember who signed in. The next time they ask again, for another account.
    await signOutOfSocialServices();
  }
}

const askToUnlink = (title: string): Promise<boolean> =>
  ask({
    icon: <DialogPicture src={unlinkPicture} />,
    title: t("add-login-method.unlink_popup_title"),
    message: t("add-login-method.unlink_warning", title),
    cancelText: t("base.cancel"),
    okText: t("base.unlink"),
  });

async function unlink(method: SocialProvier): Promise<void> {
  const tellLast = () => showErrorMessage(t("add-login-method.at_least_one_login_method"));
  if (linkedMethods().length <= 1) {
    tellLast();
    return;
  }
  const title = t(loginMethodTitles[method]);
  if (!(await askToUnlink(title))) return;
  const { topPage } = navigator;
  const isUnlinked = await isDone([unlinkMethod, method], {
    "no-alternative-authentication-method": tellLast,
    "social-method-not-linked": () => showErrorMessage(t("add-login-method.method_not_linked", title)),
  });
  if (!isUnlinked) {
    // It may have been changed on another device.
    void userProfileViewModelProvider.read().loadProfile();
    return;
  }
  tellDone(topPage, t("add-login-method.unlinked", title));
  showMethods(linkedMethods().filter((each) => each !== method));
  if (method !== "EMAIL") await signOutOfSocialServices();
}

/** Links a way to sign in to the account, or takes it away. */
export async function toggleLoginMethod(method: SocialProvier): Promise<void> {
  if (linkedMethods().includes(method)) await unlink(method);
  else if (method === "EMAIL") void openAddLoginMethodStepEmail();
  else await link(method);
}
