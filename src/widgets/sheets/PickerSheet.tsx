import type { ReactNode } from "react";
import IconCheck from "~icons/tabler/check";
import { t } from "../../core/texts.ts";
import { Sheet } from "./Sheet.tsx";
import { SheetHead, SheetHeadButton } from "./SheetHead.tsx";

interface Props {
  readonly title: string;
  readonly onCancel: () => void;
  readonly onSelect: () => void;
  /** A class for its height. */
  readonly className: string;
  /** `PickerRow`s. */
  readonly children: ReactNode;
}

/** A sheet in which one thing is marked, and then taken. */
export function PickerSheet({ title, onCancel, onSelect, className, children }: Props): ReactNode {
  return (
    <Sheet name={title} className={`px-4 pt-3.5 ${className}`}>
      <SheetHead
        title={title}
        left={<SheetHeadButton text={t("base.cancel")} onTap={onCancel} />}
        right={<SheetHeadButton text={t("post.select")} onTap={onSelect} />}
      />
      <div className="flex min-h-0 grow flex-col overflow-y-auto overscroll-contain pb-4">{children}</div>
    </Sheet>
  );
}

interface RowProps {
  readonly text: string;
  readonly isChosen: boolean;
  readonly onChoose: () => void;
}

export function PickerRow({ text, isChosen, onChoose }: RowProps): ReactNode {
  return (
    <label className="text-headline-medium relative flex min-h-12 shrink-0 items-center gap-4 border-b border-divider text-ink">
      <span className="min-w-0 grow">{text}</span>
      <input
        type="radio"
        name="choice"
        checked={isChosen}
        onChange={onChoose}
        className="peer absolute inset-0 cursor-pointer appearance-none"
      />
      <IconCheck className="invisible size-5 shrink-0 text-primary peer-checked:visible" />
    </label>
  );
}
