import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../backend/testing.ts";
import { askToRetry } from "../../widgets/dialogs/errorDialogs.tsx";
import { showMultiChoiceImageBottomSheet } from "../media/chooser/sheets.tsx";
import { sendMedia } from "../media/upload/uploadMedia.ts";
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

test("as many photos that another phone adds meanwhile aren't taken for these", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const { medias } = world.content.campaigns[0]!;
  const before = medias.length;
  const addElsewhere = async () => {
    const mediaUploadSessionId = (await sendMedia([photoFile(), photoFile()], "DONATE_TARGET"))!;
    await DonateClient.updateDonateTargetPhotos("c1", { mediaUploadSessionId });
  };
  vi.mocked(showMultiChoiceImageBottomSheet).mockResolvedValue([photoFile(), photoFile()]);
  vi.mocked(askToRetry).mockReset().mockResolvedValue(true);
  world.switches.faults = [
    {
      path,
      status: 504,
      times: 1,
      get until() {
        return addElsewhere();
      },
    },
  ];
  expect(await addPhotos("c1")).toBe(true);
  expect(askToRetry).toHaveBeenCalledOnce();
  expect(world.content.campaigns[0]!.medias).toHaveLength(before + 4);
});
