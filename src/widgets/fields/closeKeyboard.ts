/** Leaves the field that is being written in, so that the keyboard goes. */
export function closeKeyboard(): void {
  document.querySelector<HTMLElement>(":is(input, textarea):focus")?.blur();
}
