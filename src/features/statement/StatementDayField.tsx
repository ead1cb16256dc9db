import { useState, type ComponentProps, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { MDatePickerField } from "../../widgets/fields/MDatePickerField.tsx";
import { FIRST_DAY } from "./dateRange.ts";

type Props = Pick<
  ComponentProps<typeof MDatePickerField>,
  "name" | "value" | "onChanged" | "errorText" | "focusNode" | "initDate"
>;

/** Asks for the first or the last day of what somebody wants to see of a statement. */
export function StatementDayField(field: Props): ReactNode {
  const [today] = useState(() => new Date());
  return (
    <MDatePickerField
      {...field}
      hintText={t("base.date-picker-placeholder")}
      firstDate={FIRST_DAY}
      lastDate={today}
      showClose={false}
    />
  );
}
