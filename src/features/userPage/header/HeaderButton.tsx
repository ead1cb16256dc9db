import type { ComponentType, ReactNode, SVGProps } from "react";

interface Props {
  readonly icon: ComponentType<SVGProps<SVGSVGElement>>;
  /** What it does, for those who don't see it. */
  readonly label: string;
  readonly onTap: () => void;
}

/** A small button beside the main one. */
export function HeaderButton({ icon: Icon, label, onTap }: Props): ReactNode {
  return (
    <button
      type="button"
      aria-label={label}
      onClick={onTap}
      className="grid size-10 shrink-0 place-items-center rounded-lg bg-fill text-primary active:brightness-95"
    >
      <Icon className="size-5" />
    </button>
  );
}
