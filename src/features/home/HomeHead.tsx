import type { ReactNode } from "react";
import shopPicture from "../../assets/images/banner_s2s.svg";
import { t } from "../../core/texts.ts";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { PostsUnderWay } from "../composer/cards/PostsUnderWay.tsx";
import { openPartnerShop } from "../partner/openPartnerShop.ts";
import { HomeAppBar } from "./HomeAppBar.tsx";
import { PopularUsers, stripsAfter } from "./strips.tsx";
import { Suggestion } from "./suggestions.tsx";

function PartnerBanner(): ReactNode {
  return (
    <button
      type="button"
      onClick={() => checkRequireLogin() || void openPartnerShop()}
      className="relative mx-4 flex min-h-22 flex-col justify-center overflow-hidden rounded-lg bg-peach py-2 pr-32 pl-4 text-left"
    >
      <span className="text-display-medium text-16 text-primary-dark">{t("s2s.view-s2s")}</span>
      <span className="text-headline-small text-12 text-balance text-ink">{t("home.shop-and-give")}</span>
      <img src={shopPicture} alt="" className="absolute right-0 bottom-0 h-22" />
    </button>
  );
}

/** What stands above the first post and scrolls along. */
export function HomeHead(): ReactNode {
  return (
    <>
      <HomeAppBar />
      <PartnerBanner />
      <PopularUsers />
      <Suggestion />
      {stripsAfter(0)}
      <PostsUnderWay />
    </>
  );
}
