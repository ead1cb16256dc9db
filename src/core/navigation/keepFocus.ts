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
  return () => (focused.isConnected ? focused : successor(focused, place))?.focus({ preventScroll: true });
}
