/** Leaves the field that is being written in, so that the keyboard goes. */
export function closeKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
