import type { ReactNode } from "react";
import IconBack from "~icons/tabler/chevron-left";
import IconClose from "~icons/tabler/x";
import { navigator } from "../core/navigator.ts";
import { t } from "../core/texts.ts";

interface Props {
  /** What a tap does instead of leaving. */
  readonly onTap?: (() => void) | undefined;
}

const leave = (): void => void navigator.back();

export function BackButton({ onTap = leave }: Props): ReactNode {
  return (
    <button type="button" aria-label={t("base.back")} onClick={onTap} className="thumb">
      <IconBack className="size-5" />
    </button>
  );
}

export function CloseButton({ onTap = leave }: Props): ReactNode {
  return (
    <button type="button" aria-label={t("base.close")} onClick={onTap} className="thumb">
      <IconClose className="size-5" />
    </button>
  );
}
