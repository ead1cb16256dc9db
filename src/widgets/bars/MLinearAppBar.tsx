import type { ReactNode } from "react";
import { BackButton } from "./BackButton.tsx";

/** The orange bar of the charts. */
export function MLinearAppBar({ title }: { title: string }): ReactNode {
  return (
    <header className="shrink-0 bg-linear-to-r from-primary-start to-primary pt-safe text-white">
      <div className="relative flex h-11 items-center justify-center px-14">
        <div className="absolute left-4.5">
          <BackButton />
        </div>
        <h1 className="truncate text-14 leading-[1.57] font-semibold">{title}</h1>
      </div>
    </header>
  );
}
