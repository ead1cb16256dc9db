import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/comingPage.ts";
import type { RegisterData } from "./records.ts";

export const openLogin = page("/login", () => import("./LoginScreen.tsx"));

/** The bank's own sign-on page. Gives its token, or nothing when the user leaves. */
export const openTavrekLogin = page("/tavrek_login", () => import("./TavrekLoginWebViewScreen.tsx"));

/** The first page of a registration: by e-mail, or with a social account whose address is taken. */
export const openRegisterStepEmail = comingPage<{
  /** To begin with. */
  email?: string;
  registerData?: RegisterData;
}>("/register_step_email");

/** Needs the address and the request whose code proved it, or the social account. */
export const openRegisterStepFullname = comingPage<{
  requestId?: string;
  email?: string;
  registerData?: RegisterData;
}>("/register_step_fullname");

/** Begins with the address, when one is given. */
export const openForgotPasswordStep1 = comingPage<{ email?: string }>("/forgot_password_step_1");
