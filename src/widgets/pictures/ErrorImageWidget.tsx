import type { ReactNode } from "react";
import IconAlert from "~icons/tabler/alert-circle";
import { t } from "../../core/texts.ts";

/** Stands where a picture or video didn't arrive. */
export function ErrorImageWidget(): ReactNode {
  return (
    <span className="text-body flex size-full flex-col items-center justify-center gap-3 bg-fill p-2 text-center">
      <IconAlert className="size-10 text-grey" />
      {t("base.error-load-media-file")}
    </span>
  );
}
