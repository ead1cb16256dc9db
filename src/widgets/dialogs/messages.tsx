import { useEffect, type ComponentType, type ReactNode, type SVGProps } from "react";
import IconError from "~icons/tabler/alert-circle-filled";
import IconSuccess from "~icons/tabler/circle-check-filled";
import IconWarning from "~icons/tabler/info-circle-filled";
import { provider, useViewModel, useViewState, ViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { FilledText } from "../texts/FilledText.tsx";

interface MessageOptions {
  /** Fill the message's gaps, written "*****", in order. */
  readonly replaceText?: readonly string[];
  /** A button at the message's end, and what it does. The message then goes, so as not to cover what that leads to. */
  readonly btnText?: string;
  readonly onPress?: () => void;
}

interface Message extends MessageOptions {
  readonly id: number;
  readonly kind: "success" | "error" | "warning";
  readonly isToast: boolean;
  /** Shows elsewhere on the screen, and is told to screen readers alone. */
  readonly isOnlyHeard?: boolean;
  readonly text: string;
  /** Milliseconds for which it can be undone, and stays beside whatever comes next. */
  readonly undoTime?: number;
  /** On its way out of sight. */
  readonly isLeaving?: boolean;
}

/** A snack bar gives way to the next one, and a toast to the next toast, unless it alone tells of a failure. */
function staysBeside(next: Omit<Message, "id">, shown: Message): boolean {
  if (next.isOnlyHeard || shown.isOnlyHeard || shown.undoTime !== undefined) return true;
  return shown.isToast !== next.isToast || (shown.isToast && shown.kind === "error" && next.kind !== "error");
}

class MessagesViewModel extends ViewModel<{ readonly messages: readonly Message[] }> {
  private nextId = 1;

  constructor() {
    super({ messages: [] });
  }

  show(message: Omit<Message, "id">): number {
    const shown = { ...message, id: this.nextId++ };
    const others = this.state.messages.filter((each) => staysBeside(message, each));
    this.update({ messages: [...others, shown] });
    return shown.id;
  }

  leave(id: number): void {
    const left = (message: Message) => (message.id === id ? { ...message, isLeaving: true } : message);
    this.update({ messages: this.state.messages.map(left) });
  }

  remove(id: number): void {
    this.update({ messages: this.state.messages.filter((message) => message.id !== id) });
  }
}

const messagesProvider = provider(() => new MessagesViewModel(), { outlivesSignOut: true });

function show(kind: Message["kind"], isToast: boolean, text: string, options?: MessageOptions): void {
  messagesProvider.read().show({ kind, isToast, text, ...options });
}

export const showSuccessMessage = (text: string, options?: MessageOptions): void =>
  show("success", false, text, options);
export const showErrorMessage = (text: string): void => show("error", false, text);
export const showWarningMessage = (text: string): void => show("warning", false, text);

export const showToastSuccessMessage = (text: string): void => show("success", true, text);
export const showToastErrorMessage = (text: string): void => show("error", true, text);
export const showToastWarningMessage = (text: string): void => show("warning", true, text);

/** Tells screen readers of what others see happen. */
export function announce(text: string): void {
  messagesProvider.read().show({ kind: "success", isToast: true, isOnlyHeard: true, text });
}

/** Tells what was done for as long as it can be undone. The returned function takes the message away before. */
export function showUndoMessage(text: string, undoTime: number, undo: () => void): () => void {
  const model = messagesProvider.read();
  const id = model.show({ kind: "success", isToast: false, text, btnText: t("base.undo"), onPress: undo, undoTime });
  return () => model.leave(id);
}

const LOOKS: Record<Message["kind"], { Icon: ComponentType<SVGProps<SVGSVGElement>>; color: string }> = {
  success: { Icon: IconSuccess, color: "bg-success" },
  error: { Icon: IconError, color: "bg-error" },
  warning: { Icon: IconWarning, color: "bg-warning" },
};

/** How long each moves in and stays, and how long it takes to go, in milliseconds. */
const SNACK_BAR = { stays: 1200 + 3000, leaves: 550, look: "motion-safe:animate-drop-in active:scale-98" };
const TOAST = { stays: 300 + 2000, leaves: 300, look: "motion-safe:animate-slide-down" };

function MessageBox({ message }: { message: Message }): ReactNode {
  const { id, text, replaceText, btnText, onPress, isToast, isLeaving = false } = message;
  const { Icon, color } = LOOKS[message.kind];
  const { leaves, look, ...usual } = isToast ? TOAST : SNACK_BAR;
  const stays = message.undoTime ?? usual.stays;
  const press = () => {
    if (isLeaving) return;
    messagesProvider.read().leave(id);
    onPress?.();
  };

  useEffect(() => {
    const model = messagesProvider.read();
    const timer = isLeaving ? setTimeout(() => model.remove(id), leaves) : setTimeout(() => model.leave(id), stays);
    return () => clearTimeout(timer);
  }, [id, isLeaving, leaves, stays]);

  if (message.isOnlyHeard) return <p className="sr-only">{text}</p>;
  return (
    <div
      className={`relative flex items-center gap-4 rounded-lg p-4 shadow-lg transition-transform ${color} ${look}`}
      // It goes beneath the others.
      style={isLeaving ? { transform: "translateY(-200%)", transitionDuration: `${leaves}ms`, zIndex: -1 } : undefined}
    >
      <Icon className="size-4 shrink-0 text-white" />
      <p className="text-headline-small min-w-0 flex-1 wrap-break-word text-white">
        {replaceText ? <FilledText text={text} values={replaceText} /> : text}
      </p>
      {!isToast && (
        <button
          type="button"
          aria-label={t("base.close")}
          onClick={() => messagesProvider.read().leave(id)}
          className="pointer-events-auto absolute inset-0 rounded-lg"
        />
      )}
      {onPress && (
        <button
          type="button"
          onClick={press}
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
      <div className="relative top-15 isolate flex flex-col gap-2">
        {messages.map((message) => (
          <MessageBox key={message.id} message={message} />
        ))}
      </div>
    </div>
  );
}
