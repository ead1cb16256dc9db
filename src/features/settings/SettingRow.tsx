import type { ReactNode } from "react";
import IconChevronRight from "~icons/tabler/chevron-right";

interface Props {
  readonly title: string;
  /** What it is set to. */
  readonly subtitle?: string | undefined;
  readonly onTap: () => void;
}

/** A row that leads to further settings. */
export function SettingRow({ title, subtitle, onTap }: Props): ReactNode {
  return (
    <li className="border-b border-divider">
      <button type="button" onClick={onTap} className="flex min-h-12 w-full items-center gap-2 py-3 text-left">
        <span className="min-w-0 grow">
          <span className="text-headline-medium block text-ink">{title}</span>
          {subtitle !== undefined && <span className="text-headline-small block">{subtitle}</span>}
        </span>
        <IconChevronRight className="size-5 shrink-0 text-black/30" />
      </button>
    </li>
  );
}
