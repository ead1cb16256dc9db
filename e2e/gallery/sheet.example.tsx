/*
 * Opens a sheet with 30 rows from a button, through the navigator's "sheet" kind.
 */
import type { ReactNode } from "react";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { Sheet } from "../../src/widgets/sheets/Sheet.tsx";

/**
 * `shrink-0` keeps each row at its full height, so the rows overflow a low sheet instead of being
 * squeezed into it.
 */
function Choices(): ReactNode {
  return (
    <Sheet name="Bộ lọc" hasHandle className="gap-2 p-4">
      {Array.from({ length: 30 }, (_, row) => (
        <p key={row} className="text-display-small shrink-0 py-3">
          Lựa chọn {row + 1}
        </p>
      ))}
    </Sheet>
  );
}

export default function Sheets(): ReactNode {
  return (
    <button className="m-4 p-4" onClick={() => navigator.open(<Choices />, { kind: "sheet" })}>
      open
    </button>
  );
}
