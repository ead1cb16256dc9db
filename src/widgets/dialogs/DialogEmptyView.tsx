import type { ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import emptyPicture from "../../assets/images/empty/no_result_found.svg";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";

/** What a search on the map shows that found nothing. */
export function DialogEmptyView(): ReactNode {
  const route = useRoute();
  return (
    <div className="flex flex-col items-center text-center">
      <button type="button" aria-label={t("base.close")} onClick={() => route.close()} className="thumb self-end">
        <IconClose className="size-5 text-grey" />
      </button>
      <img src={emptyPicture} alt="" width={212} height={178} className="object-contain" />
      <h2 className="mt-6 text-16 font-semibold">{t("base.empty-list-bank")}</h2>
      <p className="text-headline-medium mt-2 mb-4 text-balance">{t("map.text-empty")}</p>
    </div>
  );
}
