import type { ReactNode } from "react";
import IconChevronRight from "~icons/tabler/chevron-right";
import { t } from "../core/texts.ts";

interface RowInfoItemProps {
  readonly title: string;
  readonly value?: string | null | undefined;
  /** Classes for the value, in place of its usual look. */
  readonly valueStyle?: string;
  readonly showArrow: boolean;
  readonly onTap?: () => void;
}

/** One line of the settings: what it is, and what it is set to. */
export function RowInfoItem({
  title,
  value,
  valueStyle = "text-headline-medium text-ink",
  showArrow,
  onTap,
}: RowInfoItemProps): ReactNode {
  const content = (
    <>
      {/* The title gives way first, as far as its words stay whole. */}
      <span className="text-headline-medium shrink-99 grow wrap-normal">{title}</span>
      <span className={`max-w-3/4 min-w-0 text-right wrap-anywhere ${valueStyle}`}>{value ?? t("base.not-setup")}</span>
      {showArrow && <IconChevronRight className="size-5 shrink-0 text-black/30" />}
    </>
  );
  const look = "flex w-full items-center gap-2 py-3 text-left";
  return onTap ? (
    <button type="button" className={look} onClick={onTap}>
      {content}
    </button>
  ) : (
    <div className={look}>{content}</div>
  );
}
