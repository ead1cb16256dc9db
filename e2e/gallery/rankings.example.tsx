/*
 * Shows the strips of top targets and top fundraisers below each other in one scrolling area.
 * Their data is requested at module level, once the layers are connected and the session is open.
 */
import type { ReactNode } from "react";
import { connectLayers } from "../../src/app/connectLayers.ts";
import { openSession } from "../../src/core/server/session.ts";
import { TopFundraising } from "../../src/features/ranking/cards/TopFundraising.tsx";
import { TopTarget } from "../../src/features/ranking/cards/TopTarget.tsx";
import { topFundraisersInHome } from "../../src/features/ranking/topFundraisers.ts";
import { topTargetsInHome } from "../../src/features/ranking/topTargets.ts";
import { secureStore } from "../../src/platform/secureStore.ts";

connectLayers();
await openSession(await secureStore());
// Starts all strips without waiting, so the page is drawn while answers are still coming and one
// slow strip doesn't hold up another.
for (const strip of [...Object.values(topTargetsInHome), ...Object.values(topFundraisersInHome)])
  void strip.read().reload();

export default function Rankings(): ReactNode {
  return (
    <div className="min-h-0 grow overflow-auto">
      <TopTarget type="HIGHLIGHT" />
      <TopTarget type="RECENTLY" />
      <TopFundraising type="ORG" />
      <TopFundraising type="INDIVIDUAL" />
    </div>
  );
}
