import { page } from "../../core/navigation/page.tsx";

export const openLogin = page("/login", () => import("./login/LoginScreen.tsx"));

/** The bank's own sign-on page. Gives its token, or nothing when the user leaves. */
export const openTavrekLogin = page("/tavrek_login", () => import("./login/TavrekLoginWebViewScreen.tsx"));

/** The first page of a registration: by e-mail, or with a social account whose address is taken. */
export const openRegisterStepEmail = page("/register_step_email", () => import("./register/RegisterStepEmail.tsx"));
export const openRegisterStepOtp = page("/register_step_otp", () => import("./register/RegisterStepOtp.tsx"));
export const openRegisterStepFullname = page(
  "/register_step_fullname",
  () => import("./register/RegisterStepFullname.tsx"),
);
export const openRegisterStepPassword = page(
  "/register_step_password",
  () => import("./register/RegisterStepPassword.tsx"),
);

/** Leads to a new password by a code. Begins with the address, when one is given. */
export const openForgotPasswordStep1 = page(
  "/forgot_password_step_1",
  () => import("./recovery/ForgotPasswordStep1.tsx"),
);
/** Where to begin once a code of the type "RESET_PASSWORD" has been sent. */
export const openForgotPasswordStep2 = page(
  "/forgot_password_step_2",
  () => import("./recovery/ForgotPasswordStep2.tsx"),
);
export const openForgotPasswordStep3 = page(
  "/forgot_password_step_3",
  () => import("./recovery/ForgotPasswordStep3.tsx"),
);

/** Gives the signed-in account another address. Begins with the present one, when there is one. */
export const openChangeEmailAddress = page("/change_email_address", () => import("./changing/ChangeEmailAddress.tsx"));
export const openChangeEmailAddressOTP = page(
  "/change_email_address_otp",
  () => import("./changing/ChangeEmailAddressOTP.tsx"),
);

/** Adds a login by e-mail and password to the signed-in account, and comes back to the page that opened it. */
export const openAddLoginMethodStepEmail = page(
  "/add_login_method_step_email",
  () => import("./changing/AddLoginMethodStepEmail.tsx"),
);
export const openAddLoginMethodStepOtp = page(
  "/add_login_method_step_otp",
  () => import("./changing/AddLoginMethodStepOtp.tsx"),
);
export const openAddLoginMethodStepPassword = page(
  "/add_login_method_step_password",
  () => import("./changing/AddLoginMethodStepPassword.tsx"),
);

export const openLoginMethod = page("/login_method", () => import("./changing/LoginMethodScreen.tsx"));
export const openChangePassword = page("/change_password", () => import("./changing/ChangePasswordScreen.tsx"));
export const openChangeUserName = page("/change_username", () => import("./changing/ChangeUserNameStepUsername.tsx"));

/** Gives true once the name is changed. */
export const openChangeUsernameStepPassword = page(
  "/change_username_step_password",
  () => import("./changing/ChangeUsernameStepPassword.tsx"),
);
