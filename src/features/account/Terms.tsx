import type { ReactNode } from "react";
import { settings } from "../../core/settings.ts";
import { t } from "../../core/texts.ts";
import { openWebPage } from "../../widgets/webPage.ts";
import { TextLink } from "./TextLink.tsx";

/** What one agrees to by having an account. */
export function Terms(): ReactNode {
  const open = () => openWebPage({ url: `${settings.web_url}/terms-embed`, title: t("user-menu.term") });
  return (
    <p className="text-headline-small text-center">
      {t("register.term-1")}
      <br />
      <TextLink text={t("register.term-2")} onTap={open} />
    </p>
  );
}
