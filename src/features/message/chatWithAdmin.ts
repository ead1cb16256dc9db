import { attempt } from "../../widgets/dialogs/attempt.ts";
import { unlessLeft } from "../../widgets/dialogs/loading.tsx";
import { MessageClient } from "./MessageClient.ts";
import { openDetailMessage } from "./routes.ts";

/** Opens the conversation with those who run the service. */
export async function chatWithAdmin(): Promise<void> {
  const userId = await attempt(() => unlessLeft(MessageClient.getAdminId()));
  if (userId) void openDetailMessage({ userId });
}
