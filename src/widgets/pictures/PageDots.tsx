import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";

interface Props {
  readonly count: number;
  readonly current: number;
  readonly onTap: (index: number) => void;
}

/**
 * A dot for each picture of a row that shows one at a time; nothing when there is only one. The keyboard passes them by: it
 * turns the pictures by its arrows.
 */
export function PageDots({ count, current, onTap }: Props): ReactNode {
  if (count < 2) return null;
  return (
    <div className="flex justify-center">
      {Array.from({ length: count }, (_, index) => (
        <button
          key={index}
          type="button"
          tabIndex={-1}
          aria-label={t("base.photo-of", index + 1, count)}
          aria-current={index === current}
          onClick={() => onTap(index)}
          className={`relative mx-1 size-1.5 rounded-full after:absolute after:-inset-x-1 after:-inset-y-4 ${index === current ? "bg-primary" : "bg-[#e0e0e0]"}`}
        />
      ))}
    </div>
  );
}
