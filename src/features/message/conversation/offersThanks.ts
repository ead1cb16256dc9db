import type { MessageDetail, SuggestMessage } from "../records.ts";

/**
 * Whether to offer ready-made thanks: the newest thank-you card is from the signed-in user, who has sent none of them
 * since. The newest message is the last.
 */
export function offersThanks(messages: readonly MessageDetail[], suggestions: readonly SuggestMessage[]): boolean {
  const card = messages.findLastIndex(({ systemMessage }) => systemMessage);
  if (suggestions.length === 0 || !messages[card]?.userLoginMessage) return false;
  const ready = new Set(suggestions.map(({ content }) => content));
  return !messages.slice(card + 1).some(({ content }) => ready.has(content ?? ""));
}
