import type { ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";

interface Props {
  /** What a tap does instead of leaving. */
  readonly onTap?: (() => void) | undefined;
}

export function CloseButton({ onTap = () => void navigator.back() }: Props): ReactNode {
  return (
    <button type="button" aria-label={t("base.close")} onClick={onTap} className="thumb">
      <IconClose className="size-5" />
    </button>
  );
}
