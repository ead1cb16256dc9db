import type { ComponentProps, ReactNode } from "react";
import { groupDigits } from "../../core/formats/groupDigits.ts";
import { t } from "../../core/texts.ts";
import { MTextFormField } from "./MTextFormField.tsx";
import { digitsOnly, type InputFormatter } from "./useTypedText.ts";

type Texts = "labelText" | "widgetLabelText" | "showRequired" | "errorText" | "hintText" | "enabled" | "focusNode";
type Look = "textInputStyle" | "decoration" | "textInputAction" | "onFieldSubmitted" | "autofocus";

interface Props extends Pick<ComponentProps<typeof MTextFormField>, Texts | Look> {
  /** In whole đồng. */
  readonly value: number | undefined;
  /** Gets nothing when the field was emptied. */
  readonly onChanged: (amount: number | undefined) => void;
  /** Up to 15: numbers can't tell longer amounts apart. */
  readonly mostDigits?: number;
}

/** What banks write after an amount whose thousands are marked: 1.250.000,00 or 1,250,000.00. */
const HUNDREDTHS = /(\d(?:\.\d{3})+),\d\d?(?!\d)|(\d(?:,\d{3})+)\.\d\d?(?!\d)/;

const withoutHundredths: InputFormatter = (text) => text.replace(HUNDREDTHS, "$1$2");
const withoutLeadingZeros: InputFormatter = (digits) => digits.replace(/^0+(?=\d)/, "");
const FORMATTERS = [withoutHundredths, digitsOnly, withoutLeadingZeros];

/** An amount of money. Its digits are grouped while one types. */
export function MoneyField({ value, onChanged, hintText, mostDigits = 12, ...field }: Props): ReactNode {
  return (
    <MTextFormField
      {...field}
      keyboardType="numeric"
      suffixIcon={<span className="pr-4 text-14 text-grey">{t("base.vnd")}</span>}
      // No 0 stands in the text, where it could get before or behind what one types.
      value={value ? String(Math.trunc(value)) : ""}
      hintText={value === 0 ? "0" : hintText}
      onChanged={(digits) => onChanged(digits ? Number(digits) : undefined)}
      inputFormatters={FORMATTERS}
      writtenAs={groupDigits}
      maxLength={mostDigits}
    />
  );
}
