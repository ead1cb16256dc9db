import { navigator } from "../../core/navigation/navigator.ts";
import { returnAfterNewLogin } from "./afterLogin.ts";
import { openLogin, openRegisterStepEmail } from "./routes.ts";

/** Closes everything and starts again with the sign-in page, for that address. */
export function startAtLogin(email?: string): void {
  const login = openLogin.element(email === undefined ? {} : { email });
  void returnAfterNewLogin(() => navigator.restart(login, { name: openLogin.routeName }).result);
}

/** Goes back to where a registration began with an address, if it did. */
export function backToRegisterEmail(): void {
  navigator.backTo(openRegisterStepEmail.routeName);
}

/** Leaves a registration for the sign-in page, which lies beneath it unless another page began it. */
export function backToLogin(): void {
  if (navigator.backTo(openLogin.routeName)) return;
  backToRegisterEmail();
  navigator.replace(openLogin.element(), { name: openLogin.routeName });
}
