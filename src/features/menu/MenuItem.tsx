import type { ReactNode } from "react";
import IconChevronRight from "~icons/tabler/chevron-right";

interface MenuItemProps {
  readonly title: string;
  readonly subtitle?: string;
  readonly icon?: ReactNode;
  /** Follows the title. */
  readonly trailing?: ReactNode;
  readonly onTap: () => void;
}

/** A row that leads somewhere. */
export function MenuItem({ title, subtitle, icon, trailing, onTap }: MenuItemProps): ReactNode {
  return (
    <li>
      <button type="button" onClick={onTap} className="flex w-full items-start gap-3 py-3.5 text-left">
        {icon && <span className="text-primary *:size-5">{icon}</span>}
        <span className="flex min-w-0 grow flex-col gap-2">
          <span className="text-body flex items-center text-14 leading-[1.4]">
            {title}
            {trailing && <span className="ml-1">{trailing}</span>}
            <IconChevronRight className="ml-auto size-5 shrink-0 text-black/30" />
          </span>
          {subtitle && <span className="text-13 text-grey-light">{subtitle}</span>}
        </span>
      </button>
      <div className={`h-px bg-divider ${icon ? "ml-8" : ""}`} />
    </li>
  );
}
