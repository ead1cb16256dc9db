import type { SocialProvier } from "../../core/enumerations.ts";
import * as s from "../../core/schema.ts";
import { http, type Given } from "../../core/server/http.ts";
import { TokenInfo } from "../../core/server/session.ts";
import type { LinkName } from "../profile/profileLinks.ts";
import { LoginSocialResponse, type OtpType } from "./records.ts";

const ACCOUNT = "/api/frontend/account";

/** Names the one-time code in the requests that follow. With the code it opens an account: keep it out of the log. */
const OtpRequest = s.object({ requestId: s.string });

/** One-time codes are for everybody, but what somebody signed in wants one for ends with the sign-in. */
const FOR_CODES = { useDefaultHeader: false, endsWithSession: true };

/** Signing in, registering, and everything about the account itself. Renewing tokens is the HTTP frame's own affair. */
export const AuthClient = {
  loginEmail: (email: string, password: string) =>
    http.post(`${ACCOUNT}/email/login`, { body: { email, password }, answer: TokenInfo, useDefaultHeader: false }),

  /** Which of code and token is sent depends on the provider. */
  loginSocial: (provider: SocialProvier, code: string | null, token: string | null, fullname: string | null = null) =>
    http.post(`${ACCOUNT}/social/login`, {
      body: { provider, code, token, fullname },
      answer: LoginSocialResponse,
      useDefaultHeader: false,
    }),

  requestOtp: (email: string, type: OtpType) =>
    http.post(`${ACCOUNT}/email/request-otp`, { body: { email, type }, answer: OtpRequest, ...FOR_CODES }),

  verifyOtp: (requestId: string, otp: string) =>
    http.post(`${ACCOUNT}/email/verify-otp`, { body: { requestId, otp }, ...FOR_CODES }),

  resendOtp: (requestId: string) => http.post(`${ACCOUNT}/email/resend-otp`, { body: { requestId }, ...FOR_CODES }),

  registerEmail: (email: string, fullname: string, password: string, requestId: string) =>
    http.post(`${ACCOUNT}/email/register`, {
      body: { password, email, fullname, requestId },
      answer: TokenInfo,
      useDefaultHeader: false,
    }),

  /** Without an e-mail question there is neither address nor request. */
  registerSocial: (registerToken: string, email: string | null, fullname: string | null, requestId: string | null) =>
    http.post(`${ACCOUNT}/social/register`, {
      body: { registerToken, email, fullname, requestId },
      answer: TokenInfo,
      useDefaultHeader: false,
    }),

  resetPassword: (requestId: string, email: string, newPassword: string) =>
    http.post(`${ACCOUNT}/email/reset-password`, {
      body: { requestId, email, newPassword },
      useDefaultHeader: false,
    }),

  changePassword: (oldPassword: string, newPassword: string) =>
    http.post(`${ACCOUNT}/email/change-password`, { body: { oldPassword, newPassword } }),

  updateEmail: (email: string, requestId: string) =>
    // After one that may be on its way.
    http.post(`${ACCOUNT}/email/update`, { body: () => ({ email, requestId }) }),

  linkEmail: (email: string, password: string, requestId: string) =>
    http.post(`${ACCOUNT}/email/link`, { body: { email, password, requestId } }),

  unlinkEmail: () => http.post(`${ACCOUNT}/email/unlink`, { body: {} }),

  linkSocial: (provider: SocialProvier, code: string | null, token: string | null) =>
    http.post(`${ACCOUNT}/social/link`, { body: { provider, code, token } }),

  unlinkSocial: (provider: SocialProvier) => http.post(`${ACCOUNT}/social/unlink`, { body: { provider } }),

  checkUsername: (username: string) =>
    http.post(`${ACCOUNT}/check-username`, { body: { username }, again: true, isChange: false }),

  changeUsername: (username: string, password: string) =>
    http.post(`${ACCOUNT}/change-username`, { body: () => ({ username, password }) }),

  updateBio: (edit: Given<{ readonly biography: string }>) =>
    http.post(`${ACCOUNT}/update-bio`, { body: edit, again: true }),

  /** Null takes a link away. The server wants to be told of two that nobody is asked for. */
  updateSocialV1: (edit: Given<Record<LinkName, string | null>>) =>
    http.post(`${ACCOUNT}/update-social-v1`, {
      about: "contacts",
      body: async () => {
        const { facebook, youtube, tiktok, contactEmail, website, phone } = await edit();
        return { facebook, youtube, instagram: null, tiktok, contactEmail, website, phone, twitter: null };
      },
      again: true,
    }),

  deleteAccount: () => http.delete("/api/frontend/user", { body: {}, again: false }),

  logout: () => http.post("/authentication/logout", { body: {}, again: true }),
};
