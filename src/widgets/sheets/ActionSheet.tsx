import type { ReactNode } from "react";
import { navigator, useRoute, type Route } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { asDialog } from "../dialogs/DialogFrame.tsx";

export interface Action {
  readonly label: string;
  readonly run: () => void;
  readonly isDestructive?: boolean;
}

interface Props {
  readonly title?: string | undefined;
  readonly actions: readonly Action[];
  /** On the button that does nothing. */
  readonly closeText?: string;
}

const ROW = "min-h-14 w-full bg-white px-4 py-2 text-[20px]/6 active:bg-fill";

/** A few actions that rise from the lower edge, as on an iPhone. */
function ActionSheet({ title, actions, closeText = t("base.cancel") }: Props): ReactNode {
  const route = useRoute();
  return (
    <div
      {...asDialog(title ?? actions.map((action) => action.label).join(", "))}
      className="flex flex-col gap-2 px-2 pb-safe text-center outline-none"
    >
      <div className="divide-y divide-divider overflow-hidden rounded-xl">
        {title !== undefined && <h2 className="text-headline-small bg-white p-4 text-balance">{title}</h2>}
        {actions.map(({ label, run, isDestructive }) => (
          <button
            key={label}
            type="button"
            className={`${ROW} ${isDestructive ? "text-destructive" : "text-action"}`}
            onClick={() => {
              route.close();
              run();
            }}
          >
            {label}
          </button>
        ))}
      </div>
      <button type="button" className={`${ROW} mb-2 rounded-xl font-medium text-action`} onClick={() => route.close()}>
        {closeText}
      </button>
    </div>
  );
}

/** Offers actions, each of which closes the sheet first. */
export function showActionSheet(props: Props): Route {
  return navigator.open(<ActionSheet {...props} />, { kind: "sheet" });
}
