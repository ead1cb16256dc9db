import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../buttons/PrimaryButton.tsx";
import { Sheet } from "./Sheet.tsx";

interface ChoiceSheetProps {
  readonly title: string;
  /** Without it there is nothing to confirm. */
  readonly onConfirm: (() => void) | undefined;
  readonly onReset: () => void;
  /** Classes for its height. */
  readonly className?: string;
  readonly children: ReactNode;
}

/** A sheet whose choice counts once it is confirmed; every button closes it. */
export function ChoiceSheet({ title, onConfirm, onReset, className = "", children }: ChoiceSheetProps): ReactNode {
  const route = useRoute();
  const closing = (action?: () => void) => () => {
    action?.();
    route.close();
  };
  return (
    <Sheet name={title} className={`px-4 pt-3.5 pb-6 ${className}`}>
      <div className="flex shrink-0 items-center justify-between gap-2">
        <button type="button" className="text-title-small min-h-10 text-14" onClick={closing()}>
          {t("base.cancel")}
        </button>
        <h2 className="text-title-medium">{title}</h2>
        <button type="button" className="text-title-small min-h-10 text-14" onClick={closing(onReset)}>
          {t("base.reset")}
        </button>
      </div>
      {children}
      <div className="mt-4 shrink-0">
        <PrimaryButton text={t("search.search-target")} onPressed={onConfirm && closing(onConfirm)} />
      </div>
    </Sheet>
  );
}
