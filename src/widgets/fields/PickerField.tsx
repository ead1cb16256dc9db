import { useId, type ReactNode, type Ref } from "react";
import { boxLook, errorId, FieldFrame, hasError, labelId, type FieldTexts } from "./FieldFrame.tsx";

interface Props extends FieldTexts {
  /** Stands there until something is chosen. */
  readonly hintText: string;
  /** What a field without a label is for, where its hint says something else. */
  readonly name?: string | undefined;
  /** What is chosen, in words. */
  readonly value: string | null | undefined;
  readonly onTap: () => void;
  /** Whether what is chosen would count. */
  readonly mayChange?: (() => boolean) | undefined;
  readonly enabled?: boolean;
  readonly prefixIcon?: ReactNode;
  readonly suffixIcon?: ReactNode;
  /** How much of the choice shows. */
  readonly maxLines?: 1 | 3;
  /** False makes the box as low as its text. */
  readonly useDefaultHeight?: boolean;
  /** Buttons that lie on it, such as one that clears it. */
  readonly children?: ReactNode;
  readonly focusNode?: Ref<HTMLElement> | undefined;
}

/** A field that isn't typed in: it opens what its value is chosen from. */
export function PickerField({
  hintText,
  name,
  value,
  onTap,
  mayChange = () => true,
  enabled = true,
  prefixIcon,
  suffixIcon,
  maxLines = 1,
  useDefaultHeight = true,
  children,
  focusNode,
  ...texts
}: Props): ReactNode {
  const id = useId();
  const isWrong = hasError(texts);
  const hasLabel = (texts.widgetLabelText ?? texts.labelText) !== undefined;
  return (
    <FieldFrame id={id} {...texts}>
      <div className="@container relative">
        <button
          type="button"
          id={id}
          ref={focusNode as Ref<HTMLButtonElement>}
          disabled={!enabled}
          onClick={() => mayChange() && onTap()}
          aria-haspopup="dialog"
          aria-label={!hasLabel && (name || value) ? `${name ?? hintText}: ${value || hintText}` : undefined}
          aria-labelledby={hasLabel ? `${labelId(id)} ${id}` : undefined}
          aria-describedby={isWrong ? errorId(id) : undefined}
          className={`flex w-full items-center gap-1 px-[min(1rem,10cqw)] py-2.5 text-14 leading-normal ${useDefaultHeight ? "min-h-12" : ""} ${boxLook({ isWrong, enabled })}`}
        >
          {prefixIcon && <span className="-mr-1 -ml-4 flex w-12 shrink-0 justify-center">{prefixIcon}</span>}
          <span
            className={`min-w-0 flex-1 text-start ${maxLines === 1 ? "truncate" : "line-clamp-3 wrap-break-word"} ${!value ? "text-hint" : enabled ? "text-ink" : "text-grey"}`}
          >
            {value || hintText}
          </span>
          {suffixIcon}
        </button>
        {children}
      </div>
    </FieldFrame>
  );
}
