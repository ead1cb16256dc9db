import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";

/** Stands for something that only a later version can show. */
export function UnsupportedPost(): ReactNode {
  return (
    <p className="text-headline-medium grid h-75 place-items-center border-b border-divider px-4 text-center">
      {t("post.not-supported")}
    </p>
  );
}
