import { createContext, useContext, useEffect, useEffectEvent, useSyncExternalStore, type ReactNode } from "react";
import { Broadcast } from "../state/Broadcast.ts";
import { navigator, useRoute } from "./navigator.ts";

/** The main frame's tabs. Which of them there are depends on the profile, so they are told apart by name only. */
export type Tab = "home" | "map" | "create" | "notifications" | "menu";

/** The main frame's name among the pages. */
export const MAIN_MENU = "/main_menu";

export interface MainMenuOptions {
  /** Somebody has just signed in, which is the moment to ask whether they want notifications. */
  readonly isFromLogin?: boolean;
}

let drawMainMenu: (options: MainMenuOptions) => ReactNode = () => null;

/** The frame stands above everything that leads back to it, so it is handed down at start-up. */
export function prepareMainMenu(draw: (options: MainMenuOptions) => ReactNode): void {
  drawMainMenu = draw;
}

/** Closes everything and starts again with the main frame. */
export function openMainMenu(options: MainMenuOptions = {}): void {
  navigator.restart(drawMainMenu(options), { name: MAIN_MENU });
}

/** Closes everything above the main frame. False, and nothing closed, where it isn't there. */
export const backToMainMenu = (): boolean => navigator.backTo(MAIN_MENU);

/** Leaves the page that the user is on; where nothing lies beneath, the main frame takes its place. */
export function checkGoHome(): void {
  if (navigator.canGoBack) navigator.topPage?.close();
  else openMainMenu();
}

/** Somebody tapped the tab that they are on: its screen goes to the top, or refreshes when it is there. */
export const mainMenuToTopOrRefreshEvent = new Broadcast<Tab>();

/** Runs when the user taps the tab of this screen while they are on it. */
export function useMainMenuToTopOrRefresh(tab: Tab, action: () => void): void {
  const act = useEffectEvent(action);
  useEffect(() => mainMenuToTopOrRefreshEvent.sub((tapped) => tapped === tab && act()), [tab]);
}

/** Off for what lies on another tab than the one that the user is on. */
export const CurrentTabContext = createContext(true);

/** Whether the user is on this page: on its tab, and no other page lies over it. */
export function useIsOnPage(): boolean {
  const route = useRoute();
  const isCurrentTab = useContext(CurrentTabContext);
  return useSyncExternalStore(navigator.watch, () => navigator.topPage === route) && isCurrentTab;
}

interface TabChange {
  readonly tab: Tab;
  /** A tab that the user is on already does what it does when they tap it again. */
  readonly isTap: boolean;
}
export const changePageEvent = new Broadcast<TabChange>();

/** Goes to another tab of the main frame, as if the user had tapped it. */
export function changePage(tab: Tab, { isTap = true } = {}): void {
  changePageEvent.broadcast({ tab, isTap });
}

/** Leaves everything for the feed, whichever tab the user came from. */
export function returnToFeed(): void {
  if (backToMainMenu()) changePage("home", { isTap: false });
  else openMainMenu();
}
