import noInternetPicture from "../../assets/images/popups/no_internet_popup.svg";
import { navigator, type Route } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { checkRequireLogin } from "./checkRequireLogin.tsx";
import { DialogPicture } from "./DialogPicture.tsx";
import { tellOnce } from "./tellOnce.ts";

/** Opens where it would show, which only its sender may see: who isn't signed in any more is led to the sign-in page. */
export const lookThere = (look?: () => void): void => {
  if (!checkRequireLogin()) look?.();
};

/** Tells that something new may have arrived, and offers to look where it would show. */
export function tellMayHaveArrived(look?: () => void, message = t("error.may-have-arrived")): void {
  void tellOnce({
    icon: <DialogPicture src={noInternetPicture} />,
    title: t("error.may-have-arrived-title"),
    message,
    ...(look && {
      okText: t("error.may-have-arrived-look"),
      onOk: (close: () => void) => {
        close();
        lookThere(look);
      },
      cancelText: t("base.close"),
    }),
    ...(!look && { okText: t("base.close") }),
  });
}

/** Editors of what may have arrived, with all that lay beneath them. */
const editors = new WeakSet<Route>();

/** Remembers it for all steps of the editor that is open, or was when its work began. */
export function rememberMayHaveArrived(open = navigator.snapshot()): void {
  for (const { route } of open) editors.add(route);
}

/** Whether what is lost by leaving this editor may be there all the same. */
export const mayHaveArrived = (): boolean => navigator.top !== undefined && editors.has(navigator.top);
