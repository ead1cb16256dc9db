import type { Hand } from "./FingerWay.ts";
import { followFingers, SLACK } from "./followFingers.ts";

interface Pull {
  /** How far the finger has pulled so far. */
  move(distance: number): void;
  /** The finger has let go, after so many pixels and with so many in the last millisecond. */
  release(distance: number, speed: number): void;
}

function isScrolled(from: EventTarget | null, within: HTMLElement): boolean {
  let element = from instanceof Element ? from : null;
  while (element && element !== within) {
    if (element.scrollTop > 0) return true;
    element = element.parentElement;
  }
  return within.scrollTop > 0;
}

const distanceOf = ({ moved }: Hand): number => Math.max(0, moved.y - SLACK);

/**
 * Follows a finger that pulls down what is at its top already. It only listens and never holds up the browser's own
 * scrolling, so the element needs `overscroll-none`.
 */
export function watchPull(element: HTMLElement, pull: Pull): () => void {
  let canPull = false;
  return followFingers(element, {
    besideScrolling: true,
    hold: (_, target) => (canPull = !isScrolled(target, element)),
    // Who first went another way pulls nothing later on.
    begins: ({ moved }) => (canPull &&= moved.y > Math.abs(moved.x)),
    move: (hand) => pull.move(distanceOf(hand)),
    end: (hand) => pull.release(distanceOf(hand), hand.pace.y),
  });
}
