import type { ReactNode } from "react";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";

/** Hands over what is chosen. It floats over the sheet's lower edge, and stands after the photos for a keyboard as well. */
export function ConfirmButton({ text, onPressed }: { text: string; onPressed: () => void }): ReactNode {
  return (
    <div className="absolute z-1 inset-x-4 bottom-[calc(env(safe-area-inset-bottom)+16px)]">
      <PrimaryButton text={text} onPressed={onPressed} />
    </div>
  );
}
