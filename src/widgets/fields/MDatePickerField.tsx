import type { ReactNode, Ref } from "react";
import IconCalendar from "~icons/tabler/calendar-event";
import IconClear from "~icons/tabler/x";
import { formatDate, formatServerDate } from "../../core/formats/dates.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { page } from "../../core/navigation/page.tsx";
import { t } from "../../core/texts.ts";
import type { FieldTexts } from "./FieldFrame.tsx";
import { PickerField } from "./PickerField.tsx";

interface Props extends FieldTexts {
  readonly hintText: string;
  /** What a field without a label is for. */
  readonly name?: string;
  readonly value: Date | undefined;
  /** Gets nothing when the date is cleared. */
  readonly onChanged: (date: Date | undefined) => void;
  readonly enabled?: boolean;
  /** False for a date that can't be taken back. */
  readonly showClose?: boolean;
  /** Where the calendar opens while there is no date. */
  readonly initDate?: Date | undefined;
  readonly firstDate?: Date | undefined;
  readonly lastDate?: Date | undefined;
  /** Asks for the time of day as well. */
  readonly hasTime?: boolean;
  /** Asks for the date in another way than by the calendar. */
  readonly handleTapDatePicker?: () => void;
  readonly focusNode?: Ref<HTMLElement> | undefined;
  readonly mayChange?: () => boolean;
}

const calendar = page("/calendar", () => import("./CalendarDialog.tsx"));

export function MDatePickerField({
  value,
  onChanged,
  enabled = true,
  showClose = true,
  initDate,
  firstDate = formatServerDate("1950-01-01"),
  lastDate = formatServerDate("2050-01-01"),
  hasTime = false,
  handleTapDatePicker,
  ...field
}: Props): ReactNode {
  const openCalendar = async () => {
    const initialDate = value ?? initDate ?? new Date();
    const dialog = calendar.element({ initialDate, firstDate, lastDate, hasTime });
    const date = await navigator.open<Date>(dialog, { kind: "dialog", name: calendar.routeName }).result;
    if (date) onChanged(date);
  };

  return (
    <PickerField
      {...field}
      value={value && formatDate(value, hasTime ? "dd/MM/yyyy HH:mm" : "dd/MM/yyyy")}
      enabled={enabled}
      onTap={handleTapDatePicker ?? (() => void openCalendar())}
      suffixIcon={<IconCalendar className="size-5 text-ink" />}
    >
      {value && showClose && enabled && (
        <div className="absolute inset-y-0 right-13 flex items-center">
          <button
            type="button"
            aria-label={t("base.clear")}
            onClick={() => onChanged(undefined)}
            className="thumb text-error"
          >
            <IconClear className="size-5" />
          </button>
        </div>
      )}
    </PickerField>
  );
}
