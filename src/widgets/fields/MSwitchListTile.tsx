import { useRef, type ReactNode } from "react";

export type MSwitchListTileType = "SwitchLeft" | "SwitchRight";

interface Props {
  readonly value: boolean;
  /** Until what it gives has ended, further taps do nothing. */
  readonly onChanged: (value: boolean) => void | Promise<void>;
  readonly type?: MSwitchListTileType;
  readonly title?: string;
  /** What a switch without a title is for. */
  readonly name?: string;
  readonly disabled?: boolean;
  /** What follows changes a switch on the right alone. Styles and colours are classes. */
  readonly subTitle?: string;
  readonly titleStyle?: string;
  readonly activeColor?: string;
  readonly inActiveColor?: string;
}

/** A row that switches something on and off, wherever one taps it. */
export function MSwitchListTile({
  value,
  onChanged,
  type = "SwitchRight",
  title,
  name,
  disabled = false,
  subTitle,
  titleStyle = "text-body text-14",
  activeColor,
  inActiveColor,
}: Props): ReactNode {
  const isChanging = useRef(false);
  const change = async () => {
    if (isChanging.current) return;
    isChanging.current = true;
    try {
      await onChanged(!value);
    } finally {
      isChanging.current = false;
    }
  };
  const isRight = type === "SwitchRight";
  const track = value
    ? (isRight && activeColor) || (disabled ? "bg-peach" : "bg-primary")
    : (isRight && inActiveColor) || (disabled ? "bg-[#e0e0e0]" : "bg-primary-light");
  const toggle = (
    <span className={`flex h-5 w-9 shrink-0 rounded-full p-0.5 transition-colors duration-200 ${track}`}>
      <span
        className={`size-4 rounded-full transition-transform duration-200 ${value ? "translate-x-4" : ""} ${value && disabled ? "bg-primary-light" : "bg-white"}`}
      />
    </span>
  );
  return (
    <button
      type="button"
      role="switch"
      aria-checked={value}
      aria-label={name}
      disabled={disabled}
      onClick={change}
      className="flex min-h-10 w-full items-center text-start"
    >
      {isRight ? (
        <>
          <span className={`min-w-0 flex-1 ${title === undefined ? "" : "mr-4"}`}>
            {title !== undefined && <span className={`block ${titleStyle}`}>{title}</span>}
            {subTitle !== undefined && <span className="text-body mt-1 block text-grey">{subTitle}</span>}
          </span>
          {toggle}
        </>
      ) : (
        <>
          {toggle}
          <span className="text-body ml-2 text-14">{title}</span>
        </>
      )}
    </button>
  );
}
