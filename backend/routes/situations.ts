import { CATEGORIES } from "../data/categories.ts";
import { situationRecord } from "../records/situation.ts";
import { shortCampaignRecord } from "../records/campaign.ts";
import { reader } from "../reader.ts";
import type { Backend } from "../server.ts";
import { named, visible } from "../things.ts";

const SITUATION = "/api/frontend/circumstance";

/** People and places in need. */
export function situations(backend: Backend): void {
  backend.get(`${SITUATION}/get-category-and-category-sub`, (call) =>
    call.json({
      list: CATEGORIES.map(({ subs, ...category }) => ({
        ...category,
        categorySubs: subs.map((name, index) => ({ id: `${category.id}-${index + 1}`, name })),
      })),
    }),
  );

  backend.get(`${SITUATION}/:id`, (call) => {
    const who = reader(call);
    const situation = named(call, "circumstance");
    const helpers = visible(who, "donate-target").filter(({ situationIds }) => situationIds.includes(situation.id));
    return call.json({
      ...situationRecord(who, situation),
      donateTargets: helpers.map((campaign) => shortCampaignRecord(who, campaign)),
    });
  });
}
