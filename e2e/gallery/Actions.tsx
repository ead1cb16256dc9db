import type { ReactNode } from "react";

/** A button for each thing to try, by its name. */
export function Actions({ actions }: { actions: Readonly<Record<string, () => unknown>> }): ReactNode {
  return (
    <div className="flex flex-col gap-2 p-4 pt-24">
      {Object.entries(actions).map(([name, act]) => (
        <button key={name} className="rounded-lg bg-fill p-3" onClick={() => void act()}>
          {name}
        </button>
      ))}
    </div>
  );
}
