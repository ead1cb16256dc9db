import type { ComponentType, ReactNode, SVGProps } from "react";

interface Props {
  readonly icon: ComponentType<SVGProps<SVGSVGElement>>;
  /** What it does, for those who don't see it. */
  readonly label: string;
  readonly onTap: () => void;
}

export function PrimaryIconButton({ icon: Icon, label, onTap }: Props): ReactNode {
  return (
    <button type="button" aria-label={label} onClick={onTap} className="thumb shrink-0 text-black">
      <Icon className="size-5" />
    </button>
  );
}
