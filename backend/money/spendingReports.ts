import type { SpendingReport } from "../data/spendings.ts";
import { sees, type Reader } from "../reader.ts";
import { refuse, user, type Call } from "../server.ts";

/** The reports on spendings that somebody may open: others see only what is published. */
export function reportsSeen(who: Reader): SpendingReport[] {
  return who.world.content.spendingReports.filter(
    ({ owner, campaign, status }) =>
      !campaign?.deleted && sees(who, owner) && (status === "ACTIVE" || owner === who.viewer),
  );
}

/** The report of that id, for whoever wrote it. */
export function ownReport(call: Call, id = call.req.param("id")): SpendingReport {
  const me = user(call);
  const report =
    call.var.world.content.spendingReports.find((each) => each.id === id) ?? refuse("invalid-distribution-report-id");
  return report.owner === me ? report : refuse("permission-denied");
}
