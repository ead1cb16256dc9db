import type { ReactNode } from "react";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";

/** Hands over what is chosen. It floats over the sheet's lower edge. */
export function ConfirmButton({ text, onPressed }: { text: string; onPressed: () => void }): ReactNode {
  return (
    <div className="absolute inset-x-4 bottom-[calc(env(safe-area-inset-bottom)+16px)]">
      <PrimaryButton text={text} onPressed={onPressed} />
    </div>
  );
}
