import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { asDialog } from "../../widgets/dialogs/DialogFrame.tsx";
import { HeardClose } from "../../widgets/sheets/HeardClose.tsx";

export interface Choice<Value> {
  readonly value: Value;
  readonly title: string;
  readonly icon: ReactNode;
}

/** Choices in groups, each group a card. The sheet's result is the chosen value. */
export function PostDataBottomSheet<Value>({
  name,
  groups,
}: {
  /** What screen readers call it. */
  name: string;
  groups: readonly (readonly Choice<Value>[])[];
}): ReactNode {
  const route = useRoute<Value>();
  return (
    // Taps between the cards go through to what lies behind, which closes the sheet.
    <div {...asDialog(name)} className="pb-safe pointer-events-none mx-4 max-h-full overflow-y-auto outline-none">
      <div className="flex flex-col gap-3 py-4">
        {groups.map((choices) => (
          <ul key={choices[0]?.title ?? ""} className="divide-y divide-divider overflow-hidden rounded-xl bg-white">
            {choices.map(({ value, title, icon }) => (
              <li key={title}>
                <button
                  type="button"
                  className="text-body pointer-events-auto flex w-full items-center gap-3 px-4 py-3.5 text-left text-14 *:size-5 active:bg-fill"
                  onClick={() => route.close(value)}
                >
                  {icon}
                  {title}
                </button>
              </li>
            ))}
          </ul>
        ))}
      </div>
      <HeardClose />
    </div>
  );
}
