import type { ComponentProps, ReactNode } from "react";
import { groupDigits } from "../../core/formats/groupDigits.ts";
import { t } from "../../core/texts.ts";
import { MTextFormField } from "./MTextFormField.tsx";
import { digitsOnly, type InputFormatter } from "./useTypedText.ts";

type Texts = "labelText" | "widgetLabelText" | "showRequired" | "errorText" | "hintText" | "enabled" | "focusNode";
type Look = "textInputStyle" | "decoration" | "textInputAction" | "onFieldSubmitted" | "autofocus" | "maxLength";

export interface MoneyTextFieldProps extends Pick<ComponentProps<typeof MTextFormField>, Texts | Look> {
  /** Digits alone. */
  readonly value: string | undefined;
  readonly onChanged?: (digits: string) => void;
}

/** What banks write after an amount whose thousands are marked: 1.250.000,00 or 1,250,000.00. */
const HUNDREDTHS = /(\d(?:\.\d{3})+),\d\d?(?!\d)|(\d(?:,\d{3})+)\.\d\d?(?!\d)/;

const withoutHundredths: InputFormatter = (text) => text.replace(HUNDREDTHS, "$1$2");
const withoutLeadingZeros: InputFormatter = (digits) => digits.replace(/^0+(?=\d)/, "");
const FORMATTERS = [withoutHundredths, digitsOnly, withoutLeadingZeros];

/** An amount of money as text, which may be longer than numbers are exact. Its digits are grouped while one types. */
export function MoneyTextField(props: MoneyTextFieldProps): ReactNode {
  return (
    <MTextFormField
      {...props}
      keyboardType="numeric"
      suffixIcon={<span className="pr-4 text-14 text-grey">{t("base.vnd")}</span>}
      inputFormatters={FORMATTERS}
      writtenAs={groupDigits}
    />
  );
}
