import type { BusinessException } from "../../../core/server/failures.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { untilDone } from "../../../core/timing/untilDone.ts";
import { attempt, isDone, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { AuthClient } from "../AuthClient.ts";
import type { OtpType } from "../records.ts";
import { CODE_RULES, type CodeRules } from "./codeRules.ts";
import { onceByRefusal } from "./onceByRefusal.ts";
import { OTP_LENGTH } from "./OTPTextFormField.tsx";
import { showVerifyFailed, verificationRefusals } from "./verificationRefusals.tsx";

export interface CodeStepOptions {
  readonly type: OtpType;
  readonly email: string;
  /** Names the code at the server. */
  readonly requestId: string;
  /** Does what the code was asked for. When it fails it can be tried again, without another code. */
  readonly onVerified: () => void | Promise<void>;
  /** What the server may say to that. */
  readonly refusals?: Refusals;
}

interface Code {
  readonly code: string;
}

/** Whoever has proved an address can't do so again with the same code. What they do next tells whether they have. */
const isUsedUp = async ({ errorCode }: BusinessException): Promise<unknown> =>
  errorCode === "invalid-verification-request" || undefined;

/** The one-time code that proves whose an e-mail address is. */
export class CodeForm extends Form<Code> {
  readonly rules: CodeRules;
  private readonly step: CodeStepOptions;
  private readonly leave: () => void;
  private readonly verify: (code: string) => Promise<unknown>;
  private sent: string | undefined;

  constructor(step: CodeStepOptions, leave: () => void) {
    const rules = CODE_RULES[step.type]();
    super({
      checks: ({ code }) => [
        ["code", code === undefined, rules.untouched],
        ["code", code === "", rules.erased],
        ["code", (code ?? "").length < OTP_LENGTH, t("register.otp-enter-enough-characters")],
      ],
    });
    this.rules = rules;
    this.step = step;
    this.leave = leave;
    const verifyOnce = onceByRefusal();
    this.verify = untilDone((code) => verifyOnce<unknown>(() => AuthClient.verifyOtp(step.requestId, code), isUsedUp));
  }

  override change(changes: Partial<Code>): void {
    const { errors } = this.state;
    this.sent = undefined;
    super.change(changes);
    if (this.rules.typingKeepsError) this.update({ errors });
  }

  readonly next = (): Promise<void> =>
    this.submit(({ code }) => {
      this.sent = code;
      return attempt(
        async () => {
          await unlessLeft(this.verify(code));
          await this.step.onVerified();
        },
        {
          "invalid-otp": () => this.askAgain(this.rules.wrongCode),
          "timeout-otp": () => this.askAgain(this.rules.lateCode),
          ...verificationRefusals(this.leave, this.rules.staysAfterVerifying),
          ...this.step.refusals,
        },
      );
    });

  /** Goes on by itself with a complete code, unless the user was quicker. */
  readonly complete = async (): Promise<void> => {
    if (this.state.values.code !== this.sent) await this.next();
  };

  /** True when a new code is on its way. */
  readonly resend = (): Promise<boolean> => {
    if (!this.rules.resendingKeepsCode) this.change({ code: undefined });
    return isDone(
      [AuthClient.resendOtp, this.step.requestId],
      verificationRefusals(this.leave, this.rules.staysAfterResending),
    );
  };

  private askAgain(message: string): void {
    showVerifyFailed({
      message,
      okText: t("base.retry"),
      onOk: (close) => {
        close();
        this.change({ code: undefined });
      },
    });
  }
}
