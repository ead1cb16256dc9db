import { useId, type ReactNode, type Ref } from "react";
import IconCalendar from "~icons/tabler/calendar-event";
import IconClear from "~icons/tabler/x";
import { formatDate, formatServerDate } from "../../core/formats/dates.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { page } from "../../core/navigation/page.tsx";
import { t } from "../../core/texts.ts";
import { boxLook, errorId, FieldFrame, hasError, labelId, type FieldTexts } from "./FieldFrame.tsx";

interface Props extends FieldTexts {
  readonly hintText: string;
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
  readonly dateFormat?: string;
  /** Asks for the time of day as well. */
  readonly hasTime?: boolean;
  /** Asks for the date in another way than by the calendar. */
  readonly handleTapDatePicker?: () => void;
  readonly focusNode?: Ref<HTMLElement> | undefined;
}

const calendar = page("/calendar", () => import("./CalendarDialog.tsx"));

export function MDatePickerField({
  hintText,
  value,
  onChanged,
  enabled = true,
  showClose = true,
  initDate,
  firstDate = formatServerDate("1950-01-01"),
  lastDate = formatServerDate("2050-01-01"),
  hasTime = false,
  dateFormat = hasTime ? "dd/MM/yyyy HH:mm" : "dd/MM/yyyy",
  handleTapDatePicker,
  focusNode,
  ...texts
}: Props): ReactNode {
  const id = useId();
  const isWrong = hasError(texts);

  const openCalendar = async () => {
    const initialDate = value ?? initDate ?? new Date();
    const dialog = calendar.element({ initialDate, firstDate, lastDate, hasTime });
    const date = await navigator.open<Date>(dialog, { kind: "dialog", name: calendar.routeName }).result;
    if (date) onChanged(date);
  };

  return (
    <FieldFrame id={id} {...texts}>
      <div className="@container relative">
        <button
          type="button"
          id={id}
          ref={focusNode as Ref<HTMLButtonElement>}
          disabled={!enabled}
          onClick={handleTapDatePicker ?? openCalendar}
          aria-labelledby={`${labelId(id)} ${id}`}
          aria-describedby={isWrong ? errorId(id) : undefined}
          className={`flex min-h-12 w-full items-center gap-1 px-[min(1rem,10cqw)] text-14 ${boxLook({ isWrong, enabled })}`}
        >
          <span className={`flex-1 truncate text-start ${value ? "text-ink" : "text-hint"}`}>
            {value ? formatDate(value, dateFormat) : hintText}
          </span>
          <IconCalendar className="size-5 text-ink" />
        </button>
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
      </div>
    </FieldFrame>
  );
}
