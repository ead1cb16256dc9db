import type { ReactNode } from "react";
import IconMore from "~icons/tabler/chevron-right";

interface Props {
  readonly icon?: ReactNode;
  readonly title: string;
  readonly subtitle?: string | undefined;
  /** Tells that more is to be chosen. */
  readonly showArrow?: boolean;
  readonly onTap: () => void;
}

/** One choice of a menu that rises from the lower edge. */
export function SheetRow({ icon, title, subtitle, showArrow = false, onTap }: Props): ReactNode {
  return (
    <button
      type="button"
      onClick={onTap}
      className="flex h-14 w-full shrink-0 items-center gap-3 text-left active:bg-fill [&>svg]:size-5 [&>svg]:shrink-0"
    >
      {icon}
      <span className="min-w-0 grow">
        <span className="text-headline-medium block truncate text-ink">{title}</span>
        {subtitle && <span className="text-body-small block text-grey truncate">{subtitle}</span>}
      </span>
      {showArrow && <IconMore className="text-hint" />}
    </button>
  );
}
