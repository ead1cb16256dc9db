import { useLayoutEffect, useReducer, useRef, type RefObject } from "react";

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
}

interface Typed {
  readonly text: string;
  readonly caret: number;
}

/**
 * What is left of the text after the filters and the limit, which cuts what was just typed or pasted. Some keyboards
 * write a letter and its marks one after the other; they become one letter before anything is counted or compared.
 */
function accept({ text, caret }: Typed, { inputFormatters, maxLength }: Options): Typed {
  const filter = (part: string) => inputFormatters.reduce((rest, format) => format(rest), part.normalize());
  const head = filter(text.slice(0, caret));
  const whole = filter(text);
  if (whole.length <= maxLength) return { text: whole, caret: head.length };
  const kept = head.slice(0, Math.max(0, head.length - (whole.length - maxLength))).replace(/[\uD800-\uDBFF]$/, ""); // never half an emoji
  return { text: (kept + whole.slice(head.length)).slice(0, maxLength), caret: kept.length };
}

function rewrite(input: TextInput, { text, caret }: Typed): void {
  input.value = text;
  // Elsewhere this would take the focus on some phones.
  if (document.activeElement === input) input.setSelectionRange(caret, caret);
}

/**
 * Keeps an input in step with the text that its screen holds. A text that the screen rewrites leaves the caret at its
 * distance from the end. While an input method composes a letter, the text is reported but never touched.
 */
export function useTypedText(
  input: RefObject<TextInput | null>,
  options: Options,
): { onInput(): void; onCompositionStart(): void; onCompositionEnd(): void } {
  const shown = options.value ?? "";
  const known = useRef(shown);
  const isComposing = useRef(false);
  const [, showAgain] = useReducer((times: number) => times + 1, 0);

  useLayoutEffect(() => {
    known.current = shown;
    const node = input.current;
    if (!node || isComposing.current || node.value === shown) return;
    const caret = (node.selectionStart ?? 0) + shown.length - node.value.length;
    rewrite(node, { text: shown, caret: Math.max(0, caret) });
  });

  const onInput = (): void => {
    const node = input.current!;
    const accepted = accept({ text: node.value, caret: node.selectionStart ?? node.value.length }, options);
    if (!isComposing.current && accepted.text !== node.value) rewrite(node, accepted);
    if (accepted.text === known.current) return;
    known.current = accepted.text;
    options.onChanged?.(accepted.text);
    showAgain(); // the screen may have refused the edit
  };

  return {
    onInput,
    onCompositionStart: () => {
      isComposing.current = true;
    },
    onCompositionEnd: () => {
      isComposing.current = false;
      onInput();
    },
  };
}
