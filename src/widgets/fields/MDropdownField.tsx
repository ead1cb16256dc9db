import { useId, type ReactNode, type Ref } from "react";
import IconDown from "~icons/tabler/chevron-down";
import { boxLook, errorId, FieldFrame, type FieldTexts } from "./FieldFrame.tsx";

export interface DropdownItem {
  readonly label: string;
  readonly value: string;
}

interface Props extends FieldTexts {
  readonly items: readonly DropdownItem[];
  readonly value: string | undefined;
  readonly onChanged: (value: string) => void;
  /** Before the choice, as a bank's logo. */
  readonly prefixImage?: ReactNode;
  readonly enabled: boolean;
  readonly hintText?: string;
  readonly focusNode?: Ref<HTMLElement> | undefined;
}

/** A choice from the phone's own list. */
export function MDropdownField({
  items,
  value,
  onChanged,
  prefixImage,
  enabled,
  hintText,
  focusNode,
  ...texts
}: Props): ReactNode {
  const id = useId();
  const isWrong = texts.errorText !== undefined;
  const chosen = items.findIndex((item) => item.value === value);
  const colour = chosen < 0 ? "text-hint" : enabled ? "text-ink" : "text-grey";
  return (
    <FieldFrame id={id} {...texts}>
      <div className={`relative flex items-center gap-4 px-4 ${boxLook({ isWrong, enabled: enabled || isWrong })}`}>
        {prefixImage}
        <select
          id={id}
          ref={focusNode as Ref<HTMLSelectElement>}
          disabled={!enabled}
          value={chosen}
          onChange={(event) => onChanged(items[Number(event.target.value)]!.value)}
          aria-invalid={isWrong}
          aria-describedby={isWrong ? errorId(id) : undefined}
          className={`-mx-4 h-11.5 min-w-0 flex-1 appearance-none truncate rounded-lg px-4 pr-10 text-14 disabled:opacity-100 ${colour}`}
        >
          {chosen < 0 && (
            <option value={-1} disabled hidden>
              {hintText}
            </option>
          )}
          {items.map((item, index) => (
            <option key={item.value} value={index}>
              {item.label}
            </option>
          ))}
        </select>
        {enabled && <IconDown className="pointer-events-none absolute right-4 size-5 text-ink" />}
      </div>
    </FieldFrame>
  );
}
