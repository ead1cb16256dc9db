import { navigator } from "../../core/navigator.ts";
import { page } from "../../core/page.tsx";
import { comingPage } from "../../widgets/pages/comingPage.ts";
import type { UserSimple } from "../../core/users.ts";

export const openListMessage = comingPage("/ListMessageScreen");

/** What is known of a conversation: whom it is with, or its room. */
export interface Conversation {
  readonly userId?: string | undefined;
  readonly roomId?: string | undefined;
  /** The message to open it at. */
  readonly messageId?: string | undefined;
}

const detailMessage = page("/DetailMessageScreen", () => import("./conversation/DetailMessageScreen.tsx"));

/** The conversation with somebody. It takes the place of another one that the user is in. */
export async function openDetailMessage(conversation: Conversation): Promise<void> {
  const { routeName: name, element } = detailMessage;
  const isInAnother = navigator.topPage?.name === name;
  await navigator[isInAnother ? "replace" : "open"](element(conversation), { name }).result;
}

/** What can be set for a conversation, and its end. */
export const openSettingMessage = comingPage<{ readonly user: UserSimple; readonly roomId: string }>(
  "/SettingMessageScreen",
);

export const openSearchMessage = comingPage("SearchMessageScreen");
