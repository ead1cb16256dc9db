import { useSyncExternalStore } from "react";

/** No keyboard is lower, and no bar of a browser that comes and goes is higher. */
const LOWEST_KEYBOARD = 150;

const screen = globalThis.visualViewport;
let fullHeight = screen?.height ?? 0;

const isTyping = (): boolean => document.activeElement?.matches("input, textarea") ?? false;

function isOpen(): boolean {
  const height = screen?.height ?? 0;
  fullHeight = isTyping() ? Math.max(fullHeight, height) : height;
  return fullHeight - height > LOWEST_KEYBOARD;
}

function watch(notify: () => void): () => void {
  screen?.addEventListener("resize", notify);
  return () => screen?.removeEventListener("resize", notify);
}

/** Whether a phone's keyboard takes up part of the screen. */
export function useIsKeyboardOpen(): boolean {
  return useSyncExternalStore(watch, isOpen);
}
