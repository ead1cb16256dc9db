import { text } from "../../../core/records/fields.ts";
import * as s from "../../../core/schema.ts";
import { http } from "../../../core/server/http.ts";
import { numberedPages } from "../../../core/state/numberedPages.ts";
import { systemName } from "../../../platform/systemName.ts";

/** A bank whose app can take a transfer. */
export const Bank = s.object({
  id: s.unknown,
  bankName: text,
  /** Tells our own bank. */
  appId: text,
  deeplink: text,
  appName: text,
  store: text,
  shortName: text,
  photo: text,
});
export type Bank = s.Infer<typeof Bank>;

const PAGE = 21;

export const BankClient = {
  getListBank: (keyword: string) =>
    numberedPages(Bank, PAGE, (page, answer) =>
      http.get("/api/frontend/bank/list", { query: { keyword, type: systemName, ...page }, answer }),
    ),
};
