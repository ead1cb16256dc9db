import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../buttons/PrimaryButton.tsx";
import { Sheet } from "./Sheet.tsx";
import { SheetHead, SheetHeadButton } from "./SheetHead.tsx";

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
      <SheetHead
        title={title}
        left={<SheetHeadButton text={t("base.cancel")} onTap={closing()} />}
        right={<SheetHeadButton text={t("base.reset")} onTap={closing(onReset)} />}
      />
      {children}
      <div className="mt-4 shrink-0">
        <PrimaryButton text={t("search.search-target")} onPressed={onConfirm && closing(onConfirm)} />
      </div>
    </Sheet>
  );
}
