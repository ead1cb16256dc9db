import * as s from "../../../core/schema.ts";
import { http } from "../../../core/server/http.ts";
import { MyDonatedAmount, UserChart } from "./records.ts";

/** What the signed-in user gave, in sums. */
export const ChartClient = {
  /** The six months that end with this one, the oldest first. */
  getUserChart: (month: number, year: number) =>
    http.get("/api/frontend/user/donate/statistic", { query: { month, year }, answer: s.array(UserChart) }),

  getMyDonatedAmount: () => http.get("/api/frontend/donate/my-donate-amount", { answer: MyDonatedAmount }),
};
