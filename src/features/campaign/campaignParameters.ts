import type { EventParameters } from "../../platform/analytics/analytics.ts";
import type { DonateTarget } from "./records.ts";

/** What is told of a campaign when somebody looks at it or gives: only what its page shows to everybody. */
export const campaignParameters = ({ id, name, owner }: DonateTarget): EventParameters => ({
  name,
  owner_user_name: owner.username,
  owner_user_fullname: owner.fullname,
  owner_user_id: owner.id,
  id,
});
