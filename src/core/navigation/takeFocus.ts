/** Moves the focus into what has just opened, so that screen readers begin there; a field in it may have it already. */
export function takeFocus(opened: HTMLElement | null): void {
  if (opened && !opened.contains(document.activeElement)) opened.focus({ preventScroll: true });
}
