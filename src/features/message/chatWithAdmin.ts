import { attempt } from "../../widgets/dialogs/attempt.ts";
import { MessageClient } from "./MessageClient.ts";
import { openDetailMessage } from "./routes.ts";

/** Opens the conversation with those who run the service. */
export async function chatWithAdmin(): Promise<void> {
  const userId = await attempt(() => MessageClient.getAdminId());
  if (userId) void openDetailMessage({ userId });
}
