const STOPS = "a[href], button:enabled, input:enabled, textarea:enabled, [tabindex='0']";

/** What the keyboard comes to next from a place in the page that the user is on. */
function nextStop(place: Range): HTMLElement | undefined {
  const { startContainer } = place;
  const around = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const page = around?.closest("[data-route]:not([inert])");
  const stops = [...(page?.querySelectorAll<HTMLElement>(STOPS) ?? [])].filter(
    (stop) => stop.tabIndex === 0 && !stop.closest("[inert]"),
  );
  return stops.find((stop) => place.comparePoint(stop, 0) > 0) ?? stops.at(-1);
}

/**
 * Remembers where the focus is, unless returning to it would bring up a phone's keyboard again. Calling the result brings
 * it back: to what follows, where that has gone, as something that was deleted.
 */
export function keepFocus(): (() => void) | undefined {
  const focused = globalThis.document?.activeElement as HTMLElement | null | undefined;
  if (!focused || focused === document.body) return undefined;
  if (focused.matches("input, textarea") && matchMedia("(pointer: coarse)").matches) return undefined;
  const place = document.createRange(); // it stays where it is when something around it goes
  place.selectNode(focused);
  return () => (focused.isConnected ? focused : nextStop(place))?.focus({ preventScroll: true });
}
