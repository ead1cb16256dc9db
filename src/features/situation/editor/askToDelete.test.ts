import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../../backend/testing.ts";
import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { showErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { SituationClient } from "../SituationClient.ts";
import { situations } from "../situations.ts";
import { askToDelete } from "./askToDelete.ts";

vi.mock(import("../../../widgets/dialogs/dialogs.tsx"));
vi.mock(import("../../../widgets/dialogs/messages.tsx"));

test("a report that is gone already counts as deleted, before and after the question", async () => {
  await using world = await startBackend();
  await signIn(world, "nangam");
  const mine = world.content.situations.filter(({ owner }) => owner.username === "nangam").slice(0, 2);
  expect(mine).toHaveLength(2);
  for (const { situationIds } of world.content.campaigns) situationIds.length = 0;

  for (const [at, situation] of mine.entries()) {
    const known = await SituationClient.getDetailSituation(situation.id);
    const deleteElsewhere = () => (situation.deleted = true);
    if (at === 0) deleteElsewhere();
    vi.mocked(ask).mockImplementation(async () => deleteElsewhere());
    await askToDelete(situation.id);
    expect(ask).toHaveBeenCalledTimes(at);
    expect(situations.latest(known)).toBeUndefined();
  }
  expect(showToastSuccessMessage).toHaveBeenCalledWith(t("situation.delete-situation-success"));
  expect(showErrorMessage).not.toHaveBeenCalled();
});
