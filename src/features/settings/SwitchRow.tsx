import type { ComponentProps, ReactNode } from "react";
import { MSwitchListTile } from "../../widgets/fields/MSwitchListTile.tsx";

interface Props extends Omit<ComponentProps<typeof MSwitchListTile>, "type"> {
  /** What the switch does, in small print below it. */
  readonly children?: ReactNode;
}

/** A setting that is on or off. */
export function SwitchRow({ children, ...tile }: Props): ReactNode {
  return (
    <section>
      <div className="flex min-h-15 items-center border-b border-divider py-2">
        <MSwitchListTile {...tile} />
      </div>
      {children && <p className="text-title-large py-3 text-grey">{children}</p>}
    </section>
  );
}
