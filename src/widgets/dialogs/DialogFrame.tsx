import type { ReactNode } from "react";
import { takeFocus } from "../../core/navigation/takeFocus.ts";

/** Makes an element a dialog for screen readers, by that name, and moves the focus into it. */
export const asDialog = (name: string | undefined) =>
  ({ role: "dialog", "aria-modal": true, "aria-label": name, tabIndex: -1, ref: takeFocus }) as const;

interface Props {
  /** What screen readers call it. */
  readonly name: string | undefined;
  /** The id of what they read after the name. */
  readonly describedBy?: string | undefined;
  /** Classes for the space between its edge and its content. */
  readonly padding?: string | undefined;
  readonly children: ReactNode;
}

/** The white box that dialogs stand in. */
export function DialogFrame({ name, describedBy, padding = "p-4", children }: Props): ReactNode {
  return (
    <div
      {...asDialog(name)}
      aria-describedby={describedBy}
      className={`mx-6 flex max-h-[85%] w-full max-w-80 flex-col overflow-y-auto rounded-xl bg-white text-center text-balance outline-none ${padding}`}
    >
      {children}
    </div>
  );
}
