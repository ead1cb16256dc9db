import type { ReactNode } from "react";
import { BANNER } from "../../../core/records/media.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { openImageDetailView } from "../../media/routes.ts";
import { CategoryTags } from "../cards/CategoryTags.tsx";
import type { DonateTarget } from "../records.ts";

/** The campaign's picture, which fills the top of its page. */
export function BannerPart({ campaign }: { campaign: DonateTarget }): ReactNode {
  const { photo } = campaign;
  const url = photo.large?.url;
  return (
    <div className="relative z-2 aspect-10/7 w-full shrink-0 bg-fill">
      <button
        type="button"
        aria-label={t("post.view-photo")}
        disabled={!url}
        onClick={() => url && void openImageDetailView({ url })}
        className="block size-full"
      >
        <Picture photo={photo} {...BANNER} className="size-full" />
      </button>
      <div className="pointer-events-none absolute inset-x-4 bottom-4">
        <CategoryTags {...campaign} />
      </div>
    </div>
  );
}
