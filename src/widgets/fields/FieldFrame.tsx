import type { ReactNode } from "react";

export interface FieldTexts {
  readonly labelText?: string | undefined;
  /** Stands in the place of the whole label row. */
  readonly widgetLabelText?: ReactNode;
  readonly showRequired?: boolean;
  /** Any text, even an empty one, marks the field as wrong. */
  readonly errorText?: string | undefined;
}

interface Props extends FieldTexts {
  /** The control's id, which its label and its error line refer to. */
  readonly id: string;
  readonly errorWidget?: ReactNode;
  readonly children: ReactNode;
}

/** What all fields share: the label above their box and the error line under it. */
export function FieldFrame({
  id,
  labelText,
  widgetLabelText,
  showRequired = false,
  errorText,
  errorWidget,
  children,
}: Props): ReactNode {
  const label = widgetLabelText ?? labelText;
  return (
    <div className="w-full min-w-0 text-start">
      {label !== undefined && (
        <label id={labelId(id)} htmlFor={id} className="text-headline-medium mb-2 block">
          {label}
          {showRequired && widgetLabelText === undefined && <span className="text-required"> *</span>}
        </label>
      )}
      {children}
      {hasError({ errorText, errorWidget }) && (
        <div id={errorId(id)} className="text-title-large mx-4 mt-2 min-h-4 text-error">
          {errorWidget ?? errorText}
        </div>
      )}
    </div>
  );
}

export function hasError({ errorText, errorWidget }: { errorText?: string | undefined; errorWidget?: ReactNode }) {
  return errorText !== undefined || (errorWidget !== undefined && errorWidget !== null && errorWidget !== false);
}

export function labelId(id: string): string {
  return `${id}-label`;
}

export function errorId(id: string): string {
  return `${id}-error`;
}

/** The look of every field's box. */
export function boxLook({ isWrong, enabled }: { isWrong: boolean; enabled: boolean }): string {
  const fill = isWrong ? "bg-error-fill" : "bg-white";
  return `scroll-my-12 rounded-lg border ${isWrong ? "border-primary" : "border-divider"} ${enabled ? fill : "bg-fill"}`;
}
