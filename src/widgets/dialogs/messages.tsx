import { useEffect, useState, type ComponentType, type ReactNode, type SVGProps } from "react";
import IconError from "~icons/tabler/alert-circle-filled";
import IconSuccess from "~icons/tabler/circle-check-filled";
import IconWarning from "~icons/tabler/info-circle-filled";
import { t } from "../../core/texts.ts";
import { provider, useViewModel, useViewState, ViewModel } from "../../core/ViewModel.ts";
import { FilledText } from "../texts/FilledText.tsx";

interface MessageOptions {
  /** Fill the message's gaps, written "*****", in order. */
  readonly replaceText?: readonly string[];
  /** A button at the message's end, and what it does. */
  readonly btnText?: string;
  readonly onPress?: () => void;
}

interface Message extends MessageOptions {
  readonly id: number;
  readonly kind: "success" | "error" | "warning";
  readonly isToast: boolean;
  readonly text: string;
}

class MessagesViewModel extends ViewModel<{ readonly messages: readonly Message[] }> {
  private nextId = 1;

  constructor() {
    super({ messages: [] });
  }

  /** A snack bar replaces the one still showing. Toasts, which stay for a shorter time, lie above it. */
  show(message: Omit<Message, "id">): void {
    const shown = { ...message, id: this.nextId++ };
    const toasts = this.state.messages.filter((each) => each.isToast);
    this.update({ messages: message.isToast ? [...this.state.messages, shown] : [shown, ...toasts] });
  }

  remove(id: number): void {
    this.update({ messages: this.state.messages.filter((message) => message.id !== id) });
  }
}

const messagesProvider = provider(() => new MessagesViewModel(), { outlivesSignOut: true });

const show = (kind: Message["kind"], isToast: boolean, text: string, options?: MessageOptions) =>
  messagesProvider.read().show({ kind, isToast, text, ...options });

export const showSuccessMessage = (text: string, options?: MessageOptions): void =>
  show("success", false, text, options);
export const showErrorMessage = (text: string): void => show("error", false, text);
export const showWarningMessage = (text: string): void => show("warning", false, text);

export const showToastSuccessMessage = (text: string): void => show("success", true, text);
export const showToastErrorMessage = (text: string): void => show("error", true, text);
export const showToastWarningMessage = (text: string): void => show("warning", true, text);

const LOOKS: Record<Message["kind"], { Icon: ComponentType<SVGProps<SVGSVGElement>>; color: string }> = {
  success: { Icon: IconSuccess, color: "bg-success" },
  error: { Icon: IconError, color: "bg-error" },
  warning: { Icon: IconWarning, color: "bg-warning" },
};

/** How long each moves in and stays, and how long it takes to go, in milliseconds. */
const SNACK_BAR = { stays: 1200 + 3000, leaves: 550, look: "motion-safe:animate-drop-in active:scale-98" };
const TOAST = { stays: 300 + 2000, leaves: 300, look: "motion-safe:animate-slide-down" };

function MessageBox({ message }: { message: Message }): ReactNode {
  const { id, text, replaceText, btnText, onPress, isToast } = message;
  const { Icon, color } = LOOKS[message.kind];
  const { stays, leaves, look } = isToast ? TOAST : SNACK_BAR;
  const [leaving, setLeaving] = useState(false);

  useEffect(() => {
    const timer = leaving
      ? setTimeout(() => messagesProvider.read().remove(id), leaves)
      : setTimeout(() => setLeaving(true), stays);
    return () => clearTimeout(timer);
  }, [id, leaving, leaves, stays]);

  return (
    <div
      className={`absolute inset-x-0 top-0 flex items-center gap-4 rounded-lg p-4 shadow-lg transition-transform ${color} ${look}`}
      style={leaving ? { transform: "translateY(-200%)", transitionDuration: `${leaves}ms` } : undefined}
    >
      {!isToast && (
        <button
          type="button"
          aria-label={t("base.close")}
          onClick={() => setLeaving(true)}
          className="pointer-events-auto absolute inset-0 rounded-lg"
        />
      )}
      <Icon className="size-4 shrink-0 text-white" />
      <p className="text-headline-small min-w-0 flex-1 wrap-break-word text-white">
        {replaceText ? <FilledText text={text} values={replaceText} /> : text}
      </p>
      {onPress && (
        <button
          type="button"
          onClick={onPress}
          className="pointer-events-auto relative -my-2.5 min-h-10 text-13 font-bold text-success-dark"
        >
          {btnText}
        </button>
      )}
    </div>
  );
}

/** Where messages show, above everything else but the page's bar: its buttons may be what one needs next. */
export function MessagesHost(): ReactNode {
  const model = useViewModel(messagesProvider);
  const messages = useViewState(model, (state) => state.messages);
  return (
    <div aria-live="polite" className="pointer-events-none absolute inset-x-4 top-0 pt-safe">
      <div className="relative top-15">
        {messages.map((message) => (
          <MessageBox key={message.id} message={message} />
        ))}
      </div>
    </div>
  );
}
