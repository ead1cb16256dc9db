import { useLayoutEffect, useReducer, useRef, type InputEvent, type RefObject } from "react";

type TextInput = HTMLInputElement | HTMLTextAreaElement;

/** Takes away what can't be typed or pasted into a field. */
export type InputFormatter = (text: string) => string;

export const withoutSpaces: InputFormatter = (text) => text.replace(/\s/g, "");
export const digitsOnly: InputFormatter = (text) => text.replace(/\D/g, "");

interface Options {
  readonly value: string | null | undefined;
  readonly onChanged: ((text: string) => void) | undefined;
  readonly inputFormatters: readonly InputFormatter[];
  readonly maxLength: number;
  /** Writes the text with marks between its letters, which the formatters take away again. */
  readonly writtenAs: InputFormatter | undefined;
}

interface Typed {
  readonly text: string;
  readonly caret: number;
}

const filter = (text: string, { inputFormatters }: Options): string =>
  inputFormatters.reduce((rest, format) => format(rest), text.normalize());

/**
 * What is left of the text after the filters and the limit, which cuts what was just typed or pasted. Some keyboards
 * write a letter and its marks one after the other; they become one letter before anything is counted or compared.
 */
function accept({ text, caret }: Typed, options: Options): Typed {
  const { maxLength } = options;
  const head = filter(text.slice(0, caret), options);
  const whole = filter(text, options);
  if (whole.length <= maxLength) return { text: whole, caret: head.length };
  const kept = head.slice(0, Math.max(0, head.length - (whole.length - maxLength))).replace(/[\uD800-\uDBFF]$/, ""); // never half an emoji
  return { text: (kept + whole.slice(head.length)).slice(0, maxLength), caret: kept.length };
}

/** Who erases a mark means the letter next to it. */
function eraseBeside({ text, caret }: Typed, isForwards: boolean): Typed {
  const at = isForwards ? caret : Math.max(0, caret - 1);
  return { text: text.slice(0, at) + text.slice(at + 1), caret: at };
}

/** As it is shown, with the caret behind the same letters. */
function write(typed: Typed, options: Options): Typed {
  if (!options.writtenAs) return typed;
  const text = options.writtenAs(typed.text);
  let caret = 0;
  while (filter(text.slice(0, caret), options).length < typed.caret) caret++;
  return { text, caret };
}

function rewrite(input: TextInput, { text, caret }: Typed): void {
  input.value = text;
  // Elsewhere this would take the focus on some phones.
  if (document.activeElement === input) input.setSelectionRange(caret, caret);
}

/**
 * Keeps an input in step with the text that its screen holds. A text that the screen rewrites leaves the caret at its
 * distance from the end. While an input method composes a word, the text is reported, and touched only when the screen takes
 * it away: phones still compose the last word of a message as it is sent. What comes in front of it shows once the word is
 * finished, as iPhones would else show nothing more of it.
 */
export function useTypedText(
  input: RefObject<TextInput | null>,
  options: Options,
): { onInput(event: InputEvent<TextInput>): void; onCompositionStart(): void; onCompositionEnd(): void } {
  const text = options.value ?? "";
  const shown = options.writtenAs?.(text) ?? text;
  const known = useRef(text);
  const given = useRef(text);
  const isComposing = useRef(false);
  /** What doesn't show yet. */
  const inFront = useRef("");
  const [, showAgain] = useReducer((times: number) => times + 1, 0);

  useLayoutEffect(() => {
    if (text !== given.current && text !== known.current) {
      const written = known.current.slice(inFront.current.length);
      isComposing.current &&= written !== "" && text.endsWith(written);
      inFront.current = isComposing.current ? text.slice(0, -written.length) : "";
    }
    given.current = known.current = text;
    const node = input.current;
    if (!node || isComposing.current || node.value === shown) return;
    const caret = (node.selectionStart ?? 0) + shown.length - node.value.length;
    rewrite(node, { text: shown, caret: Math.max(0, caret) });
  });

  const take = (inputType?: string): void => {
    const node = input.current!;
    const written = inFront.current + node.value;
    const caret = inFront.current.length + (node.selectionStart ?? node.value.length);
    if (!isComposing.current) inFront.current = "";
    let accepted = accept({ text: written, caret }, options);
    const isPasted = inputType?.startsWith("insertFrom"); // perhaps the same text, without its marks
    const isShorter = written.length < (options.writtenAs?.(known.current).length ?? 0);
    if (accepted.text === known.current && isShorter && !isPasted)
      accepted = accept(eraseBeside(accepted, inputType === "deleteContentForward"), options);
    const typed = write(accepted, options);
    if (!isComposing.current && typed.text !== node.value) rewrite(node, typed);
    if (accepted.text === known.current) return;
    known.current = accepted.text;
    options.onChanged?.(accepted.text);
    showAgain(); // the screen may have refused the edit
  };

  return {
    onInput: ({ nativeEvent }) => take(nativeEvent.inputType),
    onCompositionStart: () => {
      isComposing.current = true;
    },
    onCompositionEnd: () => {
      isComposing.current = false;
      take();
    },
  };
}
