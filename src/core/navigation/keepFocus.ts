const STOPS = "a[href], button:enabled, input:enabled, textarea:enabled, [tabindex='0']";

const nameOf = (stop: HTMLElement) => stop.ariaLabel ?? stop.textContent;

/**
 * What takes the place of something that has gone, on the page that the user is on: one of the same name, such as itself
 * drawn anew or the menu of the next thing in a list, or else what follows there.
 */
function successor(gone: HTMLElement, place: Range): HTMLElement | undefined {
  const { startContainer } = place;
  const around = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const page = around?.closest("[data-route]:not([inert])");
  const stops = [...(page?.querySelectorAll<HTMLElement>(STOPS) ?? [])].filter(
    (stop) => stop.tabIndex === 0 && !stop.closest("[inert]"),
  );
  const alike = stops.filter((stop) => nameOf(stop) === nameOf(gone));
  const among = alike.length > 0 ? alike : stops;
  return among.find((stop) => place.comparePoint(stop, 0) > 0) ?? among.at(-1);
}

/** What somebody comes back to may go a moment later, as what they have just had deleted. Its successor takes over. */
function followUntilInput(focused: HTMLElement, place: Range): void {
  const input = new AbortController();
  const { signal } = input;
  const changes = new MutationObserver(() => {
    if (focused.isConnected) return;
    input.abort();
    if (document.activeElement === document.body) successor(focused, place)?.focus({ preventScroll: true });
  });
  changes.observe(document.body, { childList: true, subtree: true });
  signal.addEventListener("abort", () => changes.disconnect());
  for (const type of ["keydown", "pointerdown"]) addEventListener(type, () => input.abort(), { capture: true, signal });
}

/**
 * Remembers where the focus is, unless returning to it would bring up a phone's keyboard again. Calling the result brings
 * it back, also where that has gone, as something that was deleted.
 */
export function keepFocus(): (() => void) | undefined {
  const focused = globalThis.document?.activeElement as HTMLElement | null | undefined;
  if (!focused || focused === document.body) return undefined;
  if (focused.matches("input, textarea") && matchMedia("(pointer: coarse)").matches) return undefined;
  const place = document.createRange(); // it stays where it is when something around it goes
  place.selectNode(focused);
  return () => {
    const target = focused.isConnected ? focused : successor(focused, place);
    target?.focus({ preventScroll: true });
    if (target === focused) followUntilInput(focused, place);
  };
}
