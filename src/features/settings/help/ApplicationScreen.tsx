import type { ReactNode } from "react";
import { version } from "../../../../package.json";
import logo from "../../../assets/images/brands/login_logo.svg";
import maker from "../../../assets/images/brands/tavrek.svg";
import { t } from "../../../core/texts.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import { shareToFacebook } from "../../../platform/share.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { openWebPage } from "../../../widgets/pages/webPage.ts";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { shareToZalo } from "../../../widgets/sharing.ts";
import { MenuItem } from "../../menu/MenuItem.tsx";
import { useConfig } from "./useConfig.ts";

async function openFacebookPage(url: string): Promise<void> {
  if (!(await openOutside(url))) void openWebPage({ url });
}

/** Which app this is, and how to pass it on. */
export default function ApplicationScreen(): ReactNode {
  const { facebookPageUrl: page, socialNetworkShareUrl: url } = useConfig() ?? {};
  const text = t("application.quote");
  return (
    <>
      <MAppBar title={t("application.title")} />
      <div className="flex grow flex-col items-center overflow-y-auto px-4 py-12.5">
        <Drawing src={logo} width={220} height={48} />
        <p className="text-headline-medium mt-5">
          {t("application.version")} {version}
        </p>
        <p className="mt-2.5 flex items-center gap-1 text-14 font-semibold text-ink">
          {t("application.developed-by")}
          <img src={maker} alt="" className="size-8" />
          Tavrek
        </p>
        <ul className="mt-24 w-full">
          {page && <MenuItem title={t("application.like-us-on-fb")} onTap={() => void openFacebookPage(page)} />}
          {url && (
            <>
              <MenuItem title={t("application.share-app-on-fb")} onTap={() => void shareToFacebook({ url, text })} />
              <MenuItem title={t("application.share-app-on-zalo")} onTap={() => void shareToZalo({ url, text })} />
            </>
          )}
        </ul>
      </div>
    </>
  );
}
