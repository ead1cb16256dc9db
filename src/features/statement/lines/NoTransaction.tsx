import type { ReactNode } from "react";
import noTransactionPicture from "../../../assets/images/empty/no_transaction.svg";
import { t } from "../../../core/texts.ts";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";

/** What an account without money that came or went shows. */
export function NoTransaction(): ReactNode {
  return <NoDataWidget image={noTransactionPicture} text={t("user-page.statement.no-transaction")} />;
}
