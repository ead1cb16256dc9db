import { navigator } from "../../core/navigation/navigator.ts";
import { page } from "../../core/navigation/page.tsx";

export const openListMessage = page("/ListMessageScreen", () => import("./list/ListMessageScreen.tsx"));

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

/** What can be set for a conversation, and its end: true once it has to be left. */
export const openSettingMessage = page("/SettingMessageScreen", () => import("./settings/SettingMessageScreen.tsx"));

export const openSearchMessage = page("SearchMessageScreen", () => import("./search/SearchMessageScreen.tsx"));
