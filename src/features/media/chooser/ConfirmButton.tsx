import type { ReactNode } from "react";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";

/**
 * Hands over what is chosen. It floats over the sheet's lower edge, but stands before the photos: a keyboard would else
 * come to it after all of them.
 */
export function ConfirmButton({ text, onPressed }: { text: string; onPressed: () => void }): ReactNode {
  return (
    <div className="absolute z-1 inset-x-4 bottom-[calc(env(safe-area-inset-bottom)+16px)]">
      <PrimaryButton text={text} onPressed={onPressed} />
    </div>
  );
}
