import requireLoginPicture from "../../assets/images/popups/popup_require_login.svg";
import { getTokenInfo } from "../../core/server/session.ts";
import { t } from "../../core/texts.ts";
import { Drawing } from "../pictures/Drawing.tsx";
import { ask } from "./dialogs.tsx";

interface Login {
  open(): Promise<unknown>;
  /** The same for a visitor who wants to go on where they are. */
  openFromPage(): Promise<unknown>;
}

let login: Login | undefined;

/** The sign-in page stands above everything that asks for it, so its openers are handed down at start-up. */
export function prepareLogin(openers: Login): void {
  login = openers;
}

/** Which of them an answer leads to, which may change until it is given. */
interface Way {
  opener: keyof Login;
}

interface Question {
  readonly title: string;
  readonly message: string;
  readonly okText: string;
}

async function offer(question: Question, way: Way, staysOnTop = false): Promise<void> {
  const dialog = {
    ...question,
    titleStyle: "text-display-large text-18",
    icon: <Drawing src={requireLoginPicture} width={200} height={150} />,
    topButtonText: t("login.another-time"),
    buttonWidth: 250,
    contentPadding: "px-4 pt-4.5 pb-6",
  };
  const isWanted = await ask(dialog, { staysOnTop });
  if (isWanted) await login?.[way.opener]();
}

const required = (): Question => ({
  title: t("login.login-required-title"),
  message: t("login.login-required-desciption"),
  okText: t("login.login-or-register"),
});

/** The user is being told that their sign-in has run out, and may be signing in again. */
let ended: { readonly way: Way; readonly answered: Promise<void> } | undefined;

/**
 * Offers to sign in, and ends when the user has done so, declined or left the sign-in page. Who is asked already isn't
 * asked twice, but led to what they need it for.
 */
export function offerLogin(): Promise<void> {
  if (!ended) return offer(required(), { opener: "open" });
  ended.way.opener = "open";
  return ended.answered;
}

let isSigningOut = false;

/** Signs out who wants to: should the server have ended the sign-in already, they needn't hear of it. */
export async function whileSigningOut(work: () => Promise<unknown>): Promise<void> {
  isSigningOut = true;
  try {
    await work();
  } finally {
    isSigningOut = false;
  }
}

/** Tells why nobody is signed in any more, and offers to go on. */
export function tellSignInEnded(): void {
  if (isSigningOut) return;
  const question = {
    title: t("login.sign-in-ended-title"),
    message: t("login.sign-in-ended-message"),
    okText: t("login.login-button"),
  };
  // What they were amid may still go on to its next page.
  const way: Way = { opener: "openFromPage" };
  ended = { way, answered: offer(question, way, true).finally(() => (ended = undefined)) };
}

/** Whether the user has to sign in before they go on; it then offers to, and leads back to the page that they are on. */
export function checkRequireLogin(): boolean {
  if (getTokenInfo()) return false;
  void offer(required(), { opener: "openFromPage" });
  return true;
}
