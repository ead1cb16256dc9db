import * as z from "zod/mini";

/** What a one-time code is asked for. */
export type OtpType = "REGISTER" | "RESET_PASSWORD" | "UPDATE_EMAIL" | "ADD_EMAIL";

/** What the server knows about somebody whose social account isn't registered yet. */
export const RegisterData = z.object({
  registerToken: z.string(),
  email: z.nullish(z.string()),
  /** Without it, registration asks for the name. */
  fullname: z.nullish(z.string()),
  /** Registration goes on with an e-mail address and its code. */
  emailExisted: z.nullish(z.boolean()),
});
export type RegisterData = z.infer<typeof RegisterData>;

/** The answer to a social sign-in: the tokens of a known account, or what its registration starts from. */
export const LoginSocialResponse = z.object({
  registered: z.boolean(),
  registerData: z.nullish(RegisterData),
  access_token: z.nullish(z.string()),
  refresh_token: z.nullish(z.string()),
  expire_at: z.nullish(z.int()),
  token_type: z.nullish(z.string()),
});
export type LoginSocialResponse = z.infer<typeof LoginSocialResponse>;
