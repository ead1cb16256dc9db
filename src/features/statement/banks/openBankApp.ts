import { settings } from "../../../core/settings.ts";
import { openOutside } from "../../../platform/openOutside.ts";
import type { Bank } from "./BankClient.ts";

/**
 * The service that leads on to a bank's app, or to the store where it isn't there. It takes both as they are, and alone
 * decides what it opens.
 */
export const bankAppAddress = ({ deeplink, store }: Pick<Bank, "deeplink" | "store">): string =>
  `${settings.bank_app_url}/app?deeplink=${deeplink ?? ""}&store=${store ?? ""}`;

export const openBankApp = (bank: Bank): Promise<boolean> => openOutside(bankAppAddress(bank));
