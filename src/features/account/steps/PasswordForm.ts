import { isValidPassword } from "../../../core/formats/validation.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { untilDone } from "../../../core/timing/untilDone.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { newLoginRefusals } from "./newLoginRefusals.tsx";

export interface PasswordStepOptions<Created> {
  readonly email: string;
  /** Makes the login at the server. */
  readonly create: (password: string) => Promise<Created>;
  /** Goes on from there. When it fails it can be tried again, without making the login twice. */
  readonly onCreated: (created: Created) => Promise<void>;
  /** Leads to where an address is asked for. */
  readonly startAgain: () => void;
}

/** Whether a password is as good as told by its address. */
export function isPasswordLikeEmail(password: string, email: string): boolean {
  const address = email.toLowerCase();
  return [address, address.split("@")[0]].includes(password.toLowerCase());
}

interface Password {
  readonly password: string;
}

/** The password of a new e-mail login, which is made with it. */
export class PasswordForm<Created> extends Form<Password> {
  readonly finish: () => Promise<void>;

  constructor({ email, create, onCreated, startAgain }: PasswordStepOptions<Created>) {
    super({
      checks: ({ password = "" }) => [
        ["password", password === "", t("register.password-required")],
        ["password", !isValidPassword(password), t("register.invalid-password")],
        ["password", isPasswordLikeEmail(password, email), t("register.password-must-not-same-as-email")],
      ],
    });
    const createLogin = untilDone(create);
    this.finish = () =>
      this.submit(({ password }) =>
        attempt(async () => onCreated(await createLogin(password)), newLoginRefusals(startAgain)),
      );
  }
}
