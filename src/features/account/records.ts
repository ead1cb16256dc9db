import * as s from "../../core/schema.ts";
import type { TokenInfo } from "../../core/server/session.ts";

/** What a one-time code is asked for. */
export type OtpType = "REGISTER" | "RESET_PASSWORD" | "UPDATE_EMAIL" | "ADD_EMAIL";

/** What the server knows about somebody whose social account isn't registered yet. */
export const RegisterData = s.object({
  registerToken: s.string,
  email: s.nullish(s.string),
  /** Without it, registration asks for the name. */
  fullname: s.nullish(s.string),
  /** Registration goes on with an e-mail address and its code. */
  emailExisted: s.nullish(s.boolean),
});
export type RegisterData = s.Infer<typeof RegisterData>;

/** Whoever is registering by a social account. */
export interface SocialNewcomer extends RegisterData {
  /** Signs in with the same account. Gives nothing as long as it isn't registered. */
  readonly signIn: () => Promise<TokenInfo | undefined>;
}

/** The answer to a social sign-in: the tokens of a known account, or what its registration starts from. */
export const LoginSocialResponse = s.object({
  registered: s.boolean,
  registerData: s.nullish(RegisterData),
  access_token: s.nullish(s.string),
  refresh_token: s.nullish(s.string),
  expire_at: s.nullish(s.int),
  token_type: s.nullish(s.string),
});
export type LoginSocialResponse = s.Infer<typeof LoginSocialResponse>;
