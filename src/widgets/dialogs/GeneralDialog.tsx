import { useId, type ReactNode } from "react";
import { FilledText } from "../texts/FilledText.tsx";
import { DialogButtons, useDialogAction, type DialogAction } from "./DialogButtons.tsx";
import { DialogFrame } from "./DialogFrame.tsx";

export interface GeneralDialogOptions<Result = void> {
  readonly icon?: ReactNode;
  readonly title?: string;
  /** Classes, in the place of the title's usual ones. */
  readonly titleStyle?: string;
  /** May have gaps, written "*****", which `replaceText` fills in order. */
  readonly message?: string;
  readonly replaceText?: readonly string[];
  /** Classes of the values in the gaps. */
  readonly highlightStyle?: string;
  /** Takes the place of the whole message. */
  readonly messageWidget?: ReactNode;
  /** A button without an action closes the dialog. */
  readonly okText?: string;
  readonly onOk?: DialogAction<Result>;
  readonly cancelText?: string;
  readonly onCancel?: DialogAction<Result>;
  /** A link in the upper corner. */
  readonly topButtonText?: string;
  readonly onTopButtonPressed?: DialogAction<Result>;
  /** Of a button that stands alone. */
  readonly buttonWidth?: number;
  /** Classes for the space between the dialog's edge and its content. */
  readonly contentPadding?: string;
  /** Wider margins and a larger title. */
  readonly newStyle?: boolean;
}

/** The content of every dialog that tells or asks something. */
export function GeneralDialog<Result = void>(options: GeneralDialogOptions<Result>): ReactNode {
  const { icon, title, message = "", replaceText, messageWidget, topButtonText } = options;
  const { newStyle = false } = options;
  const press = useDialogAction<Result>();
  const messageId = useId();

  return (
    <DialogFrame
      name={title ?? message}
      describedBy={title === undefined ? undefined : messageId}
      padding={options.contentPadding ?? (newStyle ? "px-8 py-7.5" : "p-4")}
    >
      {topButtonText !== undefined && (
        <button
          type="button"
          onClick={press(options.onTopButtonPressed)}
          className="text-title-small -my-2 min-h-10 self-end text-14"
        >
          {topButtonText}
        </button>
      )}
      {icon && <div className="mt-3 mb-6 flex justify-center">{icon}</div>}
      {title !== undefined && (
        <h2
          className={`mb-4 ${options.titleStyle ?? (newStyle ? "text-display-medium text-18" : "text-display-small")}`}
        >
          {title}
        </h2>
      )}
      <div id={messageId}>
        {messageWidget ?? (
          <p className="text-headline-small px-2 whitespace-pre-line">
            {replaceText ? (
              <FilledText text={message} values={replaceText} highlight={options.highlightStyle} />
            ) : (
              message
            )}
          </p>
        )}
      </div>
      <div className="h-4 shrink-0" />
      <DialogButtons {...options} />
    </DialogFrame>
  );
}
