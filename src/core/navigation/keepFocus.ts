const STOPS = "a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex='0']";
/** What tells of a wait has the focus until that is over. */
const WAITS = "[role=status][tabindex='-1']:not([inert] *)";

/** The one that stands for a whole page. */
let pageWait: HTMLElement | null = null;

/** Where who listens begins with a page: with its wait, as long as nothing has come of it. */
export const beginningOf = (page: HTMLElement): HTMLElement =>
  (pageWait = page.querySelector<HTMLElement>(WAITS)) ?? page;

export const isWait = (element: Element | null | undefined): boolean => element?.matches(WAITS) ?? false;

interface Focused {
  readonly element: HTMLElement;
  /** Stays where it is when something around it goes. */
  readonly place: Range;
}

/** A phone's keyboard comes up again with the focus of a text. */
const bringsKeyboard = (element: HTMLElement) =>
  element.matches("input, textarea") && matchMedia("(pointer: coarse)").matches;

function findFocused(): Focused | undefined {
  const element = document.activeElement as HTMLElement | null;
  if (!element || element === document.body || bringsKeyboard(element)) return undefined;
  const place = document.createRange();
  place.selectNode(element);
  return { element, place };
}

const nameOf = (stop: HTMLElement) => stop.ariaLabel ?? stop.textContent;

/**
 * What takes the place of something that has gone, on the page that the user is on: a wait, or one of the same name and
 * look, such as itself drawn anew or the menu of the next thing in a list, or else what follows there.
 */
function successor({ element: gone, place }: Focused): HTMLElement | undefined {
  const { startContainer } = place;
  const around = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const page = around?.closest<HTMLElement>("[data-route]:not([inert])");
  if (page && gone === pageWait) return beginningOf(page);
  const stops = [...(page?.querySelectorAll<HTMLElement>(`${STOPS}, ${WAITS}`) ?? [])].filter(
    (stop) => (stop.tabIndex === 0 || isWait(stop)) && !stop.closest("[inert]") && !bringsKeyboard(stop),
  );
  const follows = (stop: HTMLElement) => place.comparePoint(stop, 0) > 0;
  const next = stops.find(follows);
  if (!isWait(next) && !isWait(gone)) {
    const alike = stops.filter((stop) => nameOf(stop) === nameOf(gone) && stop.className === gone.className);
    if (alike.length > 0) return alike.find(follows) ?? alike.at(-1);
  }
  return next ?? stops.at(-1);
}

let isFollowed = false;

/**
 * What has the focus may go, by what it does itself or a moment after one has come back to it, as what was just deleted.
 * Its successor then takes over, until somebody points at something.
 */
function followFocus(): void {
  if (isFollowed) return;
  isFollowed = true;
  let focused = findFocused();
  const changes = new MutationObserver(() => {
    if (!focused || focused.element.isConnected) return;
    const gone = focused;
    focused = undefined;
    if (document.activeElement === document.body) successor(gone)?.focus({ preventScroll: true });
  });
  changes.observe(document.body, { childList: true, subtree: true });

  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  addEventListener("focusin", () => (focused = findFocused()), options);
  const stop = () => {
    isFollowed = false;
    changes.disconnect();
    listening.abort();
  };
  addEventListener("pointerdown", stop, options);
}

/** Keeps the focus from falling on nothing for those who use keys or a screen reader, which clicks without pressing. */
export function holdFocus(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  addEventListener("keydown", followFocus, options);
  addEventListener("click", ({ detail }) => detail === 0 && followFocus(), options);
  return () => listening.abort();
}

/**
 * Remembers where the focus is, unless returning to it would bring up a phone's keyboard again. Calling the result brings
 * it back, also where that has gone, as something that was deleted.
 */
export function keepFocus(): (() => void) | undefined {
  const focused = globalThis.document && findFocused();
  if (!focused) return undefined;
  return () => {
    const target = focused.element.isConnected ? focused.element : successor(focused);
    target?.focus({ preventScroll: true });
    followFocus();
  };
}
