import { isValidEmail } from "../../../core/formats/validation.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../AuthClient.ts";
import { findDone } from "../changing/loginChanges.ts";
import type { OtpType } from "../records.ts";
import { showTooManyCodes } from "./showTooManyCodes.tsx";

export interface SentCode {
  readonly email: string;
  /** Names the code at the server. */
  readonly requestId: string;
}

/** A refusal of the address after which somebody can go on elsewhere. */
interface WayOut {
  readonly refusal: string;
  readonly error: string;
  /** Stands behind the error. */
  readonly link: string;
  readonly onTap: (email: string) => void;
}

export interface EmailStepOptions {
  readonly type: OtpType;
  /** To begin with. */
  readonly email?: string | undefined;
  readonly onSent: (code: SentCode) => void;
  /** Tells from the newest profile whether what the code is for was done before, though its answer got lost. */
  readonly isDone?: (email: string) => (profile: UserProfile) => boolean;
  readonly onDone?: (email: string) => void;
  readonly wayOut?: WayOut;
  /** What else the server may say to the address. `refuse` puts an error under its field. */
  readonly refusals?: (refuse: (error: string) => void) => Refusals;
}

interface Address {
  readonly email: string;
}

/** An e-mail address that a one-time code is sent to. */
export class EmailForm extends Form<Address> {
  private readonly step: EmailStepOptions;

  constructor(step: EmailStepOptions) {
    super({
      initial: step.email === undefined ? {} : { email: step.email },
      checks: ({ email = "" }) => [
        ["email", email === "", t("error.email-required")],
        ["email", !isValidEmail(email), t("error.invalid-email")],
      ],
    });
    this.step = step;
  }

  readonly next = (): Promise<void> =>
    this.submit(({ email }) => {
      const { type, onSent, isDone, onDone, wayOut, refusals } = this.step;
      const refuse = (error: string) => this.refuse("email", error);
      return attempt(
        async () => {
          const request = AuthClient.requestOtp(email, type);
          const sent = await unlessLeft(isDone ? request.catch((why) => findDone(why, isDone(email))) : request);
          if (sent === true) onDone?.(email);
          else onSent({ email, requestId: sent.requestId });
        },
        {
          "invalid-email": () => refuse(t("error.invalid-email")),
          "verification-max-send-otp": (seconds) => showTooManyCodes(type, seconds),
          ...(wayOut && { [wayOut.refusal]: () => refuse(wayOut.error) }),
          ...refusals?.(refuse),
        },
      );
    });
}
