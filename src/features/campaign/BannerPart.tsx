import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { Picture } from "../../widgets/Picture.tsx";
import { openImageDetailView } from "../media/routes.ts";
import type { DonateTarget } from "./records.ts";

/** The campaign's picture, which fills the top of its page. */
export function BannerPart({ campaign }: { campaign: DonateTarget }): ReactNode {
  const { photo, categoryName, urgent } = campaign;
  const url = photo.large?.url;
  return (
    <div className="relative aspect-10/7 w-full shrink-0 bg-fill">
      <button
        type="button"
        aria-label={t("post.view-photo")}
        disabled={!url}
        onClick={() => url && void openImageDetailView({ url })}
        className="size-full"
      >
        <Picture photo={photo} width={390} height={273} loading="eager" className="size-full" />
      </button>
      <div className="pointer-events-none absolute bottom-4 left-4 flex items-center gap-2">
        {categoryName && (
          <span className="rounded-lg bg-peach px-2 py-1 text-12 leading-4 text-tag">{categoryName}</span>
        )}
        {urgent && (
          <span
            role="img"
            aria-label={t("rescue.menu-rescue")}
            className="rounded-md bg-required px-1 text-12 leading-5 font-bold text-white"
          >
            SOS
          </span>
        )}
      </div>
    </div>
  );
}
