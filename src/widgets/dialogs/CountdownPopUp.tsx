import { useEffect, useId, type ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { FilledText } from "../texts/FilledText.tsx";
import { DialogButtons, type DialogAction } from "./DialogButtons.tsx";
import { DialogFrame } from "./DialogFrame.tsx";
import { useCountdown } from "./useCountdown.ts";

export interface CountdownPopUpOptions {
  /** How long the user has to wait, in seconds. */
  readonly duration: number;
  readonly icon?: ReactNode;
  readonly title?: string;
  /** Its gap, written "*****", shows the time that remains. */
  readonly message: string;
  /** A button without an action closes the dialog. */
  readonly rightBtnText: string;
  readonly rightBtnPressed?: DialogAction;
  readonly leftBtnText?: string;
  readonly leftBtnPressed?: DialogAction;
}

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** Seconds as minutes and seconds: 75 is "01:15". */
export function formatRemainTime(seconds: number): string {
  const left = Math.max(0, seconds);
  return `${twoDigits(Math.floor(left / 60))}:${twoDigits(left % 60)}`;
}

/** Tells how long something is locked, and closes when the time is over. */
export function CountdownPopUp(options: CountdownPopUpOptions): ReactNode {
  const { duration, icon, title, message } = options;
  const route = useRoute();
  const left = useCountdown(duration);
  const messageId = useId();
  useEffect(() => {
    if (left < 0) route.close();
  }, [left, route]);

  return (
    <DialogFrame name={title ?? message} describedBy={title === undefined ? undefined : messageId}>
      {icon && <div className="mt-5 mb-6 flex justify-center">{icon}</div>}
      {title !== undefined && <h2 className="text-display-small mb-2">{title}</h2>}
      <p id={messageId} className="text-headline-small mb-8">
        <FilledText
          text={message}
          values={[formatRemainTime(left)]}
          highlight="font-semibold text-primary tabular-nums"
        />
      </p>
      <DialogButtons
        okText={options.rightBtnText}
        onOk={options.rightBtnPressed}
        cancelText={options.leftBtnText}
        onCancel={options.leftBtnPressed}
      />
    </DialogFrame>
  );
}
