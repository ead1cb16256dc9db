import type { ReactNode } from "react";
import { t } from "../core/texts.ts";

export function MainMenu(): ReactNode {
  return <h1 className="text-title-medium p-4 pt-safe">{t("base.app-name")}</h1>;
}
