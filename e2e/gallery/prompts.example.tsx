/*
 * Offers one button for each prompt or bottom sheet, by way of a record from labels to functions.
 * Callbacks given to the sheets answer with a success message, which makes visible which of them
 * was called.
 */
import type { ReactNode } from "react";
import { openLogin } from "../../src/features/account/routes.ts";
import {
  showCopyOrDeleteMessageBottomSheet,
  showSaveOrShareImageBottomSheet,
} from "../../src/features/message/messageSheets.tsx";
import { checkRequireLogin, prepareLogin } from "../../src/widgets/dialogs/checkRequireLogin.tsx";
import { showSuccessMessage } from "../../src/widgets/dialogs/messages.tsx";
import { showGoSettingLocationPermission, showPopupFeatureOnWorking } from "../../src/widgets/dialogs/prompts.tsx";
import { Actions } from "./Actions.tsx";

// Has to run before the sign-in prompt is used, as it supplies the ways to open the login page;
// here both lead to the same one.
prepareLogin({ open: () => openLogin(), openFromPage: () => openLogin() });

/**
 * Returns a function, so the message appears when the sheet calls it and not when the sheet is
 * opened.
 */
const done = (what: string) => () => showSuccessMessage(what);
/**
 * Repeats the text of the element it receives, which shows that the right picture was handed over.
 */
const captured = async (element: HTMLElement) => showSuccessMessage(`captured ${element.textContent}`);

const actions: Record<string, () => unknown> = {
  "needs a sign-in": checkRequireLogin,
  location: showGoSettingLocationPermission,
  "on working": showPopupFeatureOnWorking,
  "copy or delete": () => showCopyOrDeleteMessageBottomSheet(done("deleted"), done("copied")),
  "delete message": () => showCopyOrDeleteMessageBottomSheet(done("deleted")),
  "save or share": () =>
    showSaveOrShareImageBottomSheet(<p className="rounded-xl bg-peach p-10">Cảm ơn bạn</p>, captured, captured),
};

export default function Prompts(): ReactNode {
  return <Actions actions={actions} />;
}
