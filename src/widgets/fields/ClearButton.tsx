import type { ReactNode } from "react";
import IconClear from "~icons/tabler/circle-x-filled";
import { t } from "../../core/texts.ts";

/** At the end of a field, to empty it. */
export function ClearButton({ onTap }: { onTap: () => void }): ReactNode {
  return (
    <button
      type="button"
      aria-label={t("base.clear")}
      onMouseDown={(event) => event.preventDefault()} // the keyboard stays for the next text
      onClick={onTap}
      className="thumb text-grey-light"
    >
      <IconClear className="size-5" />
    </button>
  );
}
