import rateLimitPicture from "../../assets/images/empty/rate_limit.svg";
import failedPicture from "../../assets/images/popups/failed_popup.svg";
import noInternetPicture from "../../assets/images/popups/no_internet_popup.svg";
import { formatPhoneNumber } from "../../core/formats/phoneNumber.ts";
import { logError } from "../../core/log.ts";
import { storedConfig } from "../../core/records/config.ts";
import { HttpFailure, NetworkException, UnsureException } from "../../core/server/failures.ts";
import { t } from "../../core/texts.ts";
import { Drawing } from "../pictures/Drawing.tsx";
import { callSupport, sendMail } from "../support.ts";
import { DialogPicture } from "./DialogPicture.tsx";
import { ask } from "./dialogs.tsx";
import type { GeneralDialogOptions } from "./GeneralDialog.tsx";
import { showErrorMessage } from "./messages.tsx";
import { tellOnce } from "./tellOnce.ts";
import { tellMayHaveArrived } from "./unsure.tsx";

// These show failed requests, so they never send one themselves: what they need of the configuration is the stored one.

export function showGeneralErrorDialog(): void {
  void tellOnce({
    icon: <DialogPicture src={failedPicture} />,
    title: t("error.err-happen-title"),
    message: t("base.retry-or-contact-hotline"),
    replaceText: [formatPhoneNumber(storedConfig.get()?.hotline)],
    highlightStyle: "font-semibold whitespace-nowrap",
    cancelText: t("base.try-later"),
    okText: t("base.contact-now"),
    onOk: callSupport,
  });
}

const wasTold = (failure: unknown): boolean => failure instanceof HttpFailure && failure.told;

/** What a screen says to a failure in place of the general error: a few words, or more than that. */
export type OwnWords = string | ((failure: unknown) => void);

/** Tells of a failure unless the user has been told: in the words that its screen has for it, or as the general error. */
export function showFailure(failure: unknown, words?: OwnWords): void {
  if (wasTold(failure)) return;
  logError("Something failed", failure);
  if (failure instanceof UnsureException) tellMayHaveArrived(failure.look);
  else if (typeof words === "string") showErrorMessage(words);
  else if (words) words(failure);
  else if (failure instanceof NetworkException) showNoInternetErrorDialog();
  else showGeneralErrorDialog();
}

export function showNoInternetErrorDialog(): void {
  void tellOnce({
    icon: <DialogPicture src={noInternetPicture} />,
    title: t("error.network-error-title"),
    message: t("error.network-error"),
    okText: t("base.close"),
  });
}

/** What a question shows that tells more of the thing it is about. */
export type About = Pick<GeneralDialogOptions, "icon" | "title" | "message" | "cancelText">;

/**
 * Tells of a failure, and asks whether to try the same again. Who has been told already isn't asked. `isEarlier`: they have
 * gone on to something else, which it isn't about. `unsure` is for what may have arrived.
 */
export async function askToRetry(failure: unknown, isEarlier = false, unsure?: About): Promise<boolean> {
  if (wasTold(failure)) return false;
  logError("Something failed", failure);
  const isOffline = failure instanceof NetworkException;
  const isUnsure = failure instanceof UnsureException;
  const offline = isUnsure ? "error.may-have-arrived" : "error.network-error";
  const reason = isOffline ? offline : "base.retry-or-contact-hotline";
  return ask({
    icon: <DialogPicture src={isOffline ? noInternetPicture : failedPicture} />,
    title: t(isOffline ? `${offline}-title` : "error.err-happen-title"),
    message: t(isEarlier ? `error.earlier-may-have-${isUnsure ? "arrived" : "failed"}` : reason),
    replaceText: [formatPhoneNumber(storedConfig.get()?.hotline)],
    highlightStyle: "font-semibold whitespace-nowrap",
    cancelText: t("base.cancel"),
    okText: t("base.retry"),
    ...(isUnsure && unsure),
  });
}

export function showRateLimitErrorDialog(): void {
  const email = storedConfig.get()?.email;
  void tellOnce({
    icon: <Drawing src={rateLimitPicture} width={272} height={153} />,
    title: t("error.rate-limit"),
    titleStyle: "text-display-large text-18",
    messageWidget: (
      <p className="text-headline-small">
        {t("error.rate-limit-description")}{" "}
        {email && (
          <button type="button" onClick={sendMail} className="relative -my-3 py-3 text-link-light">
            {email}
          </button>
        )}
      </p>
    ),
    okText: t("base.close"),
    buttonWidth: 250,
  });
}

/** Says that a person, given by name, no longer has an account. */
export function showUserDeletedDialog(name: string): void {
  void tellOnce({
    icon: <DialogPicture src={failedPicture} />,
    title: t("error.user-deleted"),
    message: t("base.user-deleted-message"),
    replaceText: [name],
    okText: t("OK"),
  });
}
