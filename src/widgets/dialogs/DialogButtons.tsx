import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { ButtonRow } from "../buttons/ButtonRow.tsx";
import { PrimaryButton } from "../buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../buttons/SecondaryButton.tsx";

/** What a dialog's button does. The dialog stays open until `close` is called. */
export type DialogAction<Result = void> = (close: (result?: Result) => void) => void | Promise<void>;

/** Turns an action into what a button runs; without one the button closes the dialog. */
export function useDialogAction<Result>(): (action: DialogAction<Result> | undefined) => () => void | Promise<void> {
  const route = useRoute<Result>();
  const close = (result?: Result) => route.close(result);
  return (action = () => close()) =>
    () =>
      action(close);
}

interface Props<Result> {
  readonly okText?: string | undefined;
  readonly onOk?: DialogAction<Result> | undefined;
  readonly cancelText?: string | undefined;
  readonly onCancel?: DialogAction<Result> | undefined;
  /** Of a button that stands alone. */
  readonly buttonWidth?: number | undefined;
}

/** The one or two buttons at the end of a dialog. */
export function DialogButtons<Result>({
  okText,
  onOk,
  cancelText,
  onCancel,
  buttonWidth = 160,
}: Props<Result>): ReactNode {
  const press = useDialogAction<Result>();
  const ok = okText !== undefined && <PrimaryButton text={okText} onPressed={press(onOk)} />;
  const cancel = cancelText !== undefined && <SecondaryButton text={cancelText} onPressed={press(onCancel)} />;
  return ok && cancel ? (
    <ButtonRow>
      {cancel}
      {ok}
    </ButtonRow>
  ) : (
    <div className="max-w-full self-center" style={{ width: buttonWidth }}>
      {ok || cancel}
    </div>
  );
}
