import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { openTerms } from "../../../widgets/pages/webPage.ts";
import { TextLink } from "../steps/TextLink.tsx";

/** What one agrees to by having an account. */
export function Terms(): ReactNode {
  return (
    <p className="text-headline-small text-center">
      {t("register.term-1")}
      <br />
      <TextLink text={t("register.term-2")} onTap={openTerms} />
    </p>
  );
}
