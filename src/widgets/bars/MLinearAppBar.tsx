import type { ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { BackButton } from "./BackButton.tsx";
import { CloseButton } from "./CloseButton.tsx";

interface Props {
  /** Empty on a page of the shop that only screen readers call by its name. */
  readonly title: ReactNode;
  /** What is left by a cross on the right, with all that it has opened, and not by going back. */
  readonly closes?: boolean;
}

/** The orange bar of the charts and of the partner's shop. */
export function MLinearAppBar({ title, closes = false }: Props): ReactNode {
  const route = useRoute();
  return (
    <header className="shrink-0 bg-linear-to-r from-primary-start to-primary pt-safe text-white">
      <div className="relative flex h-11 items-center justify-center px-14">
        <div className={`absolute ${closes ? "right-4.5" : "left-4.5"}`}>
          {closes ? <CloseButton onTap={() => route.close()} /> : <BackButton />}
        </div>
        <h1 className="truncate text-14 leading-[1.57] font-semibold">
          {title || <span className="sr-only">{t("s2s.view-s2s")}</span>}
        </h1>
      </div>
    </header>
  );
}
