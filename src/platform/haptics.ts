/** A short, medium tap under the finger, where the device can. */
export function mediumImpact(): void {
  globalThis.navigator?.vibrate?.(20);
}
