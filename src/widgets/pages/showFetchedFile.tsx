import { t } from "../../core/texts.ts";
import type { OpenedFile } from "../../platform/transfer/openFile.ts";
import type { FetchedFile } from "../../platform/webFrame/webFrame.ts";
import { showGeneralDialog } from "../dialogs/dialogs.tsx";
import { LoadingIndicator } from "./LoadingIndicator.tsx";

const NOT_OPENED: Record<Exclude<OpenedFile, "opened">, string> = {
  "no-app": "base.file-no-app",
  failed: "base.file-not-opened",
};

/** Shows a file once it is there, unless its user no longer wants to wait for it. Web pages would cover messages. */
export async function showFetchedFile(file: Promise<FetchedFile | undefined>): Promise<void> {
  const wait = showGeneralDialog({
    icon: <LoadingIndicator />,
    message: t("base.fetching-file"),
    okText: t("base.cancel"),
  });
  const show = await Promise.race([file, wait.result.then(() => "left" as const)]);
  if (show === "left") return;
  wait.close();
  const opened = show ? await show() : "failed";
  if (opened !== "opened") await showGeneralDialog({ message: t(NOT_OPENED[opened]), okText: t("base.close") }).result;
}
