import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { openDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import type { BankAccountTransaction } from "../records.ts";
import { readLine } from "./readLine.ts";

/** Opens a dialog that changes a line, with what the server has now: it may have been changed on another phone. */
export async function openWithNewest(
  line: BankAccountTransaction,
  dialog: (newest: BankAccountTransaction) => ReactNode,
): Promise<void> {
  const newest = await attempt(() => unlessLeft(readLine(line)), {}, t("base.fail_to_load"));
  if (newest) void openDialog(dialog(newest));
}
