import type { ReactNode } from "react";
import { MoneyTextField, type MoneyTextFieldProps } from "./MoneyTextField.tsx";

interface Props extends Omit<MoneyTextFieldProps, "value" | "onChanged" | "maxLength"> {
  /** In whole đồng. */
  readonly value: number | undefined;
  /** Gets nothing when the field was emptied. */
  readonly onChanged: (amount: number | undefined) => void;
  /** Up to 15: numbers can't tell longer amounts apart. */
  readonly mostDigits?: number;
  /** It is what its page is about. */
  readonly isMain?: boolean;
}

/** An amount of money. Its digits are grouped while one types. */
export function MoneyField({
  value,
  onChanged,
  hintText,
  mostDigits = 12,
  isMain = false,
  ...field
}: Props): ReactNode {
  return (
    <MoneyTextField
      {...field}
      textInputStyle={isMain ? "text-24 font-bold! text-primary" : undefined}
      // No 0 stands in the text, where it could get before or behind what one types.
      value={value ? String(Math.trunc(value)) : ""}
      hintText={value === 0 ? "0" : hintText}
      onChanged={(digits) => onChanged(digits ? Number(digits) : undefined)}
      maxLength={mostDigits}
    />
  );
}
