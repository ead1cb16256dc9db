import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";

export function DoneButton({ onTap }: { onTap: () => void }): ReactNode {
  return (
    <button type="button" onClick={onTap} className="text-title-small min-h-10 px-4 text-14">
      {t("base.done")}
    </button>
  );
}
