import { beforeEach, expect, test, vi } from "vitest";
import { photoFile, signIn, startBackend } from "../../../../backend/testing.ts";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { MilestoneClient } from "../../journey/MilestoneClient.ts";
import { MilestonePostEditorViewModel } from "./MilestonePostEditorViewModel.ts";

vi.mock(import("../../../widgets/dialogs/errorDialogs.tsx"));

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const milestoneTime = formatServerDate("2024-03-05");

test("everything that is missing is told at once, and typing takes back its own message alone", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const before = world.content.milestones.length;
  const model = new MilestonePostEditorViewModel();
  const marked = () => Object.keys(model.state.errors);
  expect(model.isChanged).toBe(false);
  expect(await model.save()).toBeUndefined();
  expect(marked()).toEqual(["cover", "name", "milestoneTime", "story"]);
  model.change({ name: "C" });
  expect(marked()).toEqual(["cover", "milestoneTime", "story"]);
  model.change({ name: "" });
  expect(model.isChanged).toBe(true);

  model.change({ cover: photoFile(), name: " ", milestoneTime, story: " Nhịp cuối\n" });
  expect(await model.save()).toBeUndefined();
  expect([marked(), world.content.milestones.length]).toEqual([["name"], before]);
  model.change({ name: " Cầu thông xe " });
  expect(await model.save()).toMatchObject({
    name: "Cầu thông xe",
    content: "Nhịp cuối",
    milestoneTime: "2024-03-05T00:00:00",
    donateTarget: null,
  });
});

test("a milestone that has lost its photo is saved with a new one, though it can't be read again", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const stored = world.content.milestones.find(({ owner }) => owner.username === "nangam")!;
  const whole = await MilestoneClient.getMileStoneById(stored.id);
  const model = new MilestonePostEditorViewModel({ ...whole, photo: null });
  expect([await model.save(), Object.keys(model.state.errors)]).toEqual([undefined, ["cover"]]);

  const { photo } = stored;
  model.change({ cover: photoFile(), name: "Tên mới" });
  const path = `milestone/${stored.id}`;
  world.switches.faults = [
    { path, times: 2 },
    { path, status: 500, times: 1 },
  ];
  expect(await model.save()).toMatchObject({ name: "Tên mới", donateTarget: { id: stored.campaign!.id } });
  expect(stored.photo).not.toEqual(photo);
});
