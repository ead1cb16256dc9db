import { useState, type ComponentProps, type ReactNode } from "react";
import { groupDigits } from "../../core/formats/groupDigits.ts";
import { t } from "../../core/texts.ts";
import { MTextFormField } from "./MTextFormField.tsx";
import { AMOUNT_FORMATTERS, keepWaitingZeros, withoutLeadingZeros } from "./typedAmount.ts";

type Texts = "labelText" | "widgetLabelText" | "showRequired" | "errorText" | "hintText" | "enabled" | "focusNode";
type Look = "textInputStyle" | "decoration" | "textInputAction" | "onFieldSubmitted" | "autofocus" | "maxLength";

export interface MoneyTextFieldProps extends Pick<ComponentProps<typeof MTextFormField>, Texts | Look> {
  /** Digits alone. */
  readonly value: string | undefined;
  readonly onChanged?: (digits: string) => void;
}

/** An amount of money as text, which may be longer than numbers are exact. Its digits are grouped while one types. */
export function MoneyTextField({ value = "", onChanged, ...field }: MoneyTextFieldProps): ReactNode {
  /** What the user is at, which can begin with zeros that the amount hasn't. */
  const [typed, setTyped] = useState("");
  const shown = typed && withoutLeadingZeros(typed) === (value || "0") ? typed : value;

  const change = (digits: string) => {
    setTyped(keepWaitingZeros(shown, digits));
    onChanged?.(withoutLeadingZeros(digits));
  };

  return (
    <div className="contents" onBlur={() => setTyped("")}>
      <MTextFormField
        {...field}
        value={shown}
        onChanged={change}
        keyboardType="numeric"
        suffixIcon={<span className="pr-4 text-14 text-grey">{t("base.vnd")}</span>}
        inputFormatters={AMOUNT_FORMATTERS}
        writtenAs={groupDigits}
      />
    </div>
  );
}
