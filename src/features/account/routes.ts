import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/comingPage.ts";

export const openLogin = page("/login", () => import("./LoginScreen.tsx"));

/** The bank's own sign-on page. Gives its token, or nothing when the user leaves. */
export const openTavrekLogin = page("/tavrek_login", () => import("./TavrekLoginWebViewScreen.tsx"));

/** The first page of a registration: by e-mail, or with a social account whose address is taken. */
export const openRegisterStepEmail = page("/register_step_email", () => import("./RegisterStepEmail.tsx"));
export const openRegisterStepOtp = page("/register_step_otp", () => import("./RegisterStepOtp.tsx"));
export const openRegisterStepFullname = page("/register_step_fullname", () => import("./RegisterStepFullname.tsx"));
export const openRegisterStepPassword = page("/register_step_password", () => import("./RegisterStepPassword.tsx"));

/** Leads to a new password by a code. Begins with the address, when one is given. */
export const openForgotPasswordStep1 = comingPage<{ email?: string }>("/forgot_password_step_1");

/** Asks for the code, for those who know the address and have had one sent ("RESET_PASSWORD"). */
export const openForgotPasswordStep2 = comingPage<{ email: string; requestId: string }>("/forgot_password_step_2");

/** Gives the signed-in account another address. Begins with the present one, when there is one. */
export const openChangeEmailAddress = comingPage<{ email?: string }>("/change_email_address");

/** Adds a login by e-mail and password to the signed-in account, and comes back to the page that opened it. */
export const openAddLoginMethodStepEmail = comingPage("/add_login_method_step_email");
