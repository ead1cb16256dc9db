/*
 * Shows a button for another code, disabled while the seconds run down, with the time that is left
 * beside it. At zero the time disappears and the button can be pressed.
 */
import type { ReactNode } from "react";
import IconReload from "~icons/tabler/reload";
import { t } from "../../../core/texts.ts";
import { formatRemainTime } from "../../../widgets/dialogs/CountdownPopUp.tsx";
import { useCountdown } from "../../../widgets/dialogs/useCountdown.ts";

interface Props {
  readonly seconds: number;
  /**
   * Gives no result back, so a press doesn't start the wait by itself. The owner does that once it
   * knows that a code was sent.
   */
  readonly onResend: () => void;
}

/** Offers a new code once the wait for it is over. Another `key` starts the wait again. */
export function CountdownOtp({ seconds, onResend }: Props): ReactNode {
  const left = useCountdown(seconds);
  const isWaiting = left > 0;
  return (
    <div className="flex h-10 items-center justify-center">
      <button
        type="button"
        disabled={isWaiting}
        onClick={onResend}
        className="text-title-small flex h-full items-center gap-2 disabled:opacity-50"
      >
        <IconReload className="size-5" />
        {t("register.resend-otp")}
      </button>
      {isWaiting && (
        <span className="text-headline-small min-w-12.5 ps-2 text-end text-ink tabular-nums">
          {formatRemainTime(left)}
        </span>
      )}
    </div>
  );
}
