import { expect, test, vi } from "vitest";
import { signIn, startBackend } from "../../../backend/testing.ts";
import { t } from "../../core/texts.ts";
import { showFailure } from "../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { CommentComposer } from "../comment/CommentComposer.ts";
import { CommentThread } from "../comment/CommentThread.ts";
import { situationGone } from "./SituationList.ts";

vi.mock(import("../../widgets/dialogs/errorDialogs.tsx"));
vi.mock(import("../../widgets/dialogs/messages.tsx"));

test("whoever comments on a report that was deleted meanwhile is told so, and the lists lose it", async () => {
  await using world = await startBackend();
  await signIn(world, "lan");
  const [situation] = world.content.situations;
  const thread = new CommentThread({ type: "SITUATION", id: situation!.id });
  await thread.list.reload();
  situation!.deleted = true;
  const left = vi.fn<(id: string) => void>();
  const stop = situationGone.sub(left);

  const composer = new CommentComposer();
  composer.write("Cố lên bác nhé");
  expect(await composer.send(thread)).toBe(false);
  expect(composer.state.text).toBe("Cố lên bác nhé");
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.page-not-found-description"));
  expect(left).toHaveBeenCalledExactlyOnceWith(situation!.id);
  expect(showFailure).not.toHaveBeenCalled();
  stop();
});
