/** Moves the focus into what has just opened, so that screen readers begin there; a field in it may have it already. */
export function takeFocus(opened: HTMLElement | null): void {
  if (opened && !opened.contains(document.activeElement)) opened.focus({ preventScroll: true });
}

/**
 * Forgets where somebody wrote last, on a page that another one has covered or followed. Chromium would look through all
 * that is shown for a new place of that caret, each time anything changes: in a scrolling list, at each step.
 */
export function forgetCaretOutside(page: HTMLElement): void {
  const selection = getSelection();
  if (selection?.isCollapsed && !page.contains(selection.anchorNode)) selection.removeAllRanges();
}
