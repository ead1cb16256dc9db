import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../backend/testing.ts";
import { askToRetry } from "../../widgets/dialogs/errorDialogs.tsx";
import { showMultiChoiceImageBottomSheet } from "../media/chooser/sheets.tsx";
import { addPhotos } from "./addPhotos.ts";
import { campaigns } from "./campaigns.ts";
import { DonateClient } from "./DonateClient.ts";

vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../media/chooser/sheets.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const path = "donate-target/c1/update-photos";

test.each([
  ["at once", [{ path, losesAnswer: true, times: 1 }]],
  ["also when the browser sent them twice", [{ path, arrivesTwice: true, times: 1 }]],
  [
    "at the next try",
    [
      { path, losesAnswer: true, times: 1 },
      { path: "donate-target/c1", method: "GET", status: 500, times: 1 },
    ],
  ],
] as const)("new photos whose answer got lost are found %s, and stand there once", async (_, faults) => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  campaigns.keepWhole(await DonateClient.getDonateTarget("c1"));
  const campaign = world.content.campaigns[0]!;
  const before = campaign.medias.length;
  vi.mocked(showMultiChoiceImageBottomSheet).mockResolvedValue([photoFile(), photoFile()]);
  vi.mocked(askToRetry).mockReset().mockResolvedValue(true);
  world.switches.faults = [...faults];
  expect(await addPhotos("c1")).toBe(true);
  expect(askToRetry).toHaveBeenCalledTimes(faults.length - 1);
  expect(campaign.medias).toHaveLength(before + 2);
  expect(campaigns.get("c1")!.medias).toHaveLength(before + 2);
});
