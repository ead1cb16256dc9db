import type { ReactNode } from "react";
import IconBack from "~icons/tabler/chevron-left";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";

interface Props {
  /** What a tap does instead of leaving. */
  readonly onTap?: (() => void) | undefined;
}

export function BackButton({ onTap = () => void navigator.back() }: Props): ReactNode {
  return (
    <button type="button" data-taps="once" aria-label={t("base.back")} onClick={onTap} className="thumb">
      <IconBack className="size-5" />
    </button>
  );
}
