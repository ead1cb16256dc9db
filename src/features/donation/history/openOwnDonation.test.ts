import { afterEach, expect, test, vi } from "vitest";
import { allGiven } from "../../../../backend/money/given.ts";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { logoutLocal } from "../../../core/server/session.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { openDonateResult } from "../routes.ts";
import { openOwnDonation } from "./openOwnDonation.ts";

afterEach(logoutLocal);

test("a campaign whose donation is paid at last shows its new sum", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [donation] = (await UserClient.getMyDonation("PENDING")).list;
  const { id } = donation!.donateTarget!;
  const before = await DonateClient.getDonateTarget(id);
  campaigns.keep([before]);

  const paying = openOwnDonation(donation!, false);
  await vi.waitFor(() => expect(navigator.top?.name).toBe(openDonateResult.routeName));
  allGiven(world).find(({ gift }) => gift.id === donation!.id)!.gift.paid = true;
  navigator.top!.close();
  await paying;
  await vi.waitFor(() => expect(campaigns.get(id)!.actualAmount).toBe(before.actualAmount! + donation!.amount));
});
