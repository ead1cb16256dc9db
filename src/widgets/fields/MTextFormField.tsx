import {
  useEffect,
  useId,
  useImperativeHandle,
  useRef,
  useState,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
} from "react";
import IconEye from "~icons/tabler/eye";
import IconEyeClosed from "~icons/tabler/eye-closed";
import { t } from "../../core/texts.ts";
import { boxLook, errorId, FieldFrame, hasError, type FieldTexts } from "./FieldFrame.tsx";
import { useTypedText, withoutSpaces, type InputFormatter } from "./useTypedText.ts";

type TextInput = HTMLInputElement | HTMLTextAreaElement;

interface Props extends FieldTexts {
  /** The text as the screen keeps it: each edit comes by `onChanged` and returns here. */
  readonly value: string | null | undefined;
  readonly onChanged?: ((text: string) => void) | undefined;
  readonly hintText?: string;
  /** What a field without a label is for, where its hint says something else. */
  readonly name?: string | undefined;
  readonly errorWidget?: ReactNode;
  readonly prefixIcon?: ReactNode;
  /** Also takes the place of the eye of a hidden text. */
  readonly suffixIcon?: ReactNode;
  readonly obscureText?: boolean;
  /** The screen shows and hides the text itself, by `obscureText`. */
  readonly haveCheckbox?: boolean;
  readonly autofocus?: boolean;
  readonly enabled?: boolean;
  readonly readOnly?: boolean;
  readonly keyboardType?: "text" | "email" | "numeric" | "decimal" | "tel" | "url";
  /** The keyboard's action key. Without one, a text of several lines takes the key as a new line. */
  readonly textInputAction?: "next" | "done" | "go" | "search" | "send";
  readonly textCapitalization?: "none" | "sentences" | "words" | "characters";
  /** What the phone may fill in: "username", "current-password". */
  readonly autoComplete?: string;
  readonly maxLength?: number;
  readonly inputFormatters?: readonly InputFormatter[];
  /** Shows the text with marks that don't belong to it and that the formatters take away again, such as dots. */
  readonly writtenAs?: InputFormatter;
  /** `Infinity` lets the field grow with its text. */
  readonly maxLines?: number;
  readonly minLines?: number;
  readonly onFieldSubmitted?: ((text: string) => void) | undefined;
  readonly focusNode?: Ref<HTMLElement> | undefined;
  /** False makes the box as low as its text. */
  readonly useDefaultHeight?: boolean;
  readonly borderRadius?: number;
  /** Classes, in the place of the usual ones. */
  readonly contentPadding?: string;
  readonly textInputStyle?: string;
  /** Classes of the box, in the place of its usual fill and border. */
  readonly decoration?: string;
}

/** The one text input of the app. */
export function MTextFormField({
  value,
  onChanged,
  hintText,
  name = hintText,
  prefixIcon,
  suffixIcon,
  obscureText = false,
  haveCheckbox = false,
  autofocus = false,
  enabled = true,
  readOnly = false,
  keyboardType = "text",
  textInputAction,
  textCapitalization = "none",
  autoComplete = "off",
  maxLength = Infinity,
  // Phones put a space after an address that they suggest.
  inputFormatters = keyboardType === "email" ? [withoutSpaces] : [],
  writtenAs,
  maxLines = 1,
  minLines = maxLines === Infinity ? 1 : maxLines,
  onFieldSubmitted,
  focusNode,
  useDefaultHeight = true,
  borderRadius,
  contentPadding = maxLines > 1 && minLines === 1 ? "px-4 py-3" : "px-4 py-2.5", // a single line stands in the middle
  textInputStyle = `text-14 leading-normal ${enabled ? "text-ink" : "text-grey"}`,
  decoration,
  ...texts
}: Props): ReactNode {
  const id = useId();
  const input = useRef<TextInput>(null);
  useImperativeHandle(focusNode, () => input.current!, []);
  const typing = useTypedText(input, { value, onChanged, inputFormatters, maxLength, writtenAs });
  const [isEyeClosed, setEyeClosed] = useState(obscureText);
  const isHidden = haveCheckbox ? obscureText : isEyeClosed;
  const isWrong = hasError(texts);

  const focusAtStart = useRef(autofocus);
  useEffect(() => {
    // Without scrolling, which would tear a page that still moves in.
    if (focusAtStart.current) input.current?.focus({ preventScroll: true });
  }, []);

  const submitByKey = (event: KeyboardEvent<TextInput>): void => {
    if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
    if (maxLines > 1 && !textInputAction) return;
    event.preventDefault();
    const field = event.currentTarget;
    if (textInputAction === "next") focusNext(field);
    else field.blur();
    onFieldSubmitted?.(field.value);
  };

  const eye =
    obscureText && !haveCheckbox ? (
      <EyeToggle isClosed={isEyeClosed} onTap={() => setEyeClosed(!isEyeClosed)} />
    ) : undefined;
  const suffix = suffixIcon ?? eye;

  const look = [
    "w-full min-w-0 resize-none font-normal outline-none placeholder:text-hint disabled:border-disabled disabled:opacity-100",
    decoration ?? boxLook({ isWrong, enabled }),
    contentPadding,
    textInputStyle,
    useDefaultHeight ? "min-h-12" : "",
    prefixIcon ? "pl-12" : "",
    suffix ? "pr-12" : "",
  ].join(" ");
  const shared = {
    ...typing,
    id,
    ref: (node: TextInput | null) => {
      input.current = node;
    },
    className: look,
    style: { borderRadius },
    placeholder: hintText,
    disabled: !enabled,
    readOnly,
    inputMode: keyboardType,
    enterKeyHint: textInputAction,
    autoCapitalize: textCapitalization,
    autoComplete,
    autoCorrect: "off",
    spellCheck: false,
    "aria-label": (texts.widgetLabelText ?? texts.labelText) === undefined ? name : undefined,
    "aria-invalid": isWrong,
    "aria-describedby": isWrong ? errorId(id) : undefined,
    "aria-required": texts.showRequired,
    onKeyDown: submitByKey,
  };

  return (
    <FieldFrame id={id} {...texts}>
      <div className="relative">
        {maxLines > 1 ? (
          // The hidden copy of the text makes the field as high as its lines.
          <div className="grid *:[grid-area:1/1]">
            <div aria-hidden className={`${look} invisible break-words whitespace-pre-wrap`}>
              <div
                className="overflow-hidden"
                style={{ maxHeight: maxLines === Infinity ? undefined : `${maxLines}lh` }}
              >
                {value}{" "}
              </div>
            </div>
            <textarea {...shared} rows={minLines} />
          </div>
        ) : (
          <input {...shared} type={isHidden ? "password" : "text"} />
        )}
        {prefixIcon && (
          <span className="pointer-events-none absolute inset-y-0 left-0 flex w-12 items-center justify-center">
            {prefixIcon}
          </span>
        )}
        {suffix && (
          // A tap beside its button is one on the field.
          <span className="pointer-events-none absolute inset-y-0 right-0 flex w-12 items-center justify-center [&_button]:pointer-events-auto">
            {suffix}
          </span>
        )}
      </div>
    </FieldFrame>
  );
}

function EyeToggle({ isClosed, onTap }: { isClosed: boolean; onTap: () => void }): ReactNode {
  const Icon = isClosed ? IconEyeClosed : IconEye;
  return (
    <button
      type="button"
      aria-label={isClosed ? t("base.show-password") : t("base.hide-password")}
      onMouseDown={(event) => event.preventDefault()} // the focus, and with it the keyboard, stays in the text
      onClick={onTap}
      className="thumb text-grey-light"
    >
      <Icon className="size-5" />
    </button>
  );
}

/** Moves on to the next field of the same page or dialog. */
function focusNext(field: TextInput): void {
  const fields = [
    ...(field.closest("[data-route]") ?? document).querySelectorAll<TextInput>(
      "input:not(:disabled, [readonly]), textarea:not(:disabled, [readonly])",
    ),
  ];
  const next = fields[fields.indexOf(field) + 1];
  if (next) next.focus();
  else field.blur();
}
