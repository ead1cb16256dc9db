import { comingPage } from "../../widgets/comingPage.ts";

export const openChartDonation = comingPage<{ title: string }>("/chart_donation_sc");
export const openAccountStatement = comingPage<{ bankAccountId: string; isOwner: boolean }>(
  "/account_statement_screen",
);
