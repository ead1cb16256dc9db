declare global {
  /** Stands in the page itself, which also needs it while this code is on its way. */
  var startAgain: (() => void) | undefined;
}

/** Loads the whole app anew, at the address that it was opened with, as soon as the site answers. */
export function startAgain(): void {
  globalThis.startAgain?.();
}

/** The same for a start that can't go on: nobody is to begin something that would be lost. On a phone it just goes on. */
export async function waitToStartAgain(): Promise<void> {
  if (!globalThis.startAgain) return;
  startAgain();
  await new Promise(() => {});
}
