import type { ReactNode } from "react";
// Within the code, since it shows when nothing can be loaded.
import noInternetPicture from "../../assets/images/empty/no_internet.svg?inline";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { Drawing } from "../../widgets/pictures/Drawing.tsx";

/** The user has seen everything. */
export function NoMorePosts({ onRefresh }: { onRefresh: () => void }): ReactNode {
  return (
    <div className="flex flex-col items-center bg-fill/50 px-4 pt-6 pb-32 text-center text-balance">
      <h2 className="text-title-large text-16 font-semibold">{t("home.no-more-post-1")}</h2>
      <p className="text-headline-small mt-1 mb-4">{t("home.no-more-post-2")}</p>
      <div className="w-33">
        <PrimaryButton text={t("base.refresh")} onPressed={onRefresh} />
      </div>
    </div>
  );
}

/** There is more, but no connection to load it. */
export function LoadMoreNoInternet({ onReload }: { onReload: () => void }): ReactNode {
  return (
    <div role="alert" className="flex flex-col items-center bg-fill/50 px-4 pt-6 pb-32 text-center text-balance">
      <Drawing src={noInternetPicture} width={119} height={100} />
      <h2 className="text-display-large mt-3 text-16">{t("error.no-internet")}</h2>
      <p className="text-body mt-1 mb-4 text-14 text-grey">{t("error.no-internet-description")}</p>
      <div className="w-50">
        <PrimaryButton text={t("base.reload-page")} onPressed={onReload} />
      </div>
    </div>
  );
}
