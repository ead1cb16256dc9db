import { expect, test, vi } from "vitest";
import { startBackend } from "../../../../backend/testing.ts";
import { UserMediaList } from "./UserMediaList.ts";

test.each(["are under way already", "didn't come before"])(
  "who swipes on gets the next photos, also when they %s",
  async (state) => {
    await using world = await startBackend();
    vi.spyOn(console, "warn").mockImplementation(() => {});
    const list = new UserMediaList("3");
    await list.reload();
    const { length } = list.shown;
    const asks = () => list.more(); // as the page beneath does ahead
    if (state === "didn't come before") {
      world.switches.faults.push({ path: "user/3/medias", status: 500, times: 1 });
      await asks();
    } else void asks();
    expect((await list.loadMore()).length).toBeGreaterThan(length);
    list.dispose();
  },
);
