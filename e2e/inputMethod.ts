import type { Page } from "@playwright/test";

/** Types as a Vietnamese input method does: the word under way is replaced again and again. */
export async function compose(page: Page, steps: readonly string[]): Promise<void> {
  const keyboard = await page.context().newCDPSession(page);
  for (const text of steps)
    await keyboard.send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
}

export async function finishWord(page: Page, text: string): Promise<void> {
  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send("Input.insertText", { text });
}
