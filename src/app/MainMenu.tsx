import { useEffect, useEffectEvent, useState, type ReactNode } from "react";
import {
  changePageEvent,
  CurrentTabContext,
  mainMenuToTopOrRefreshEvent,
  type MainMenuOptions,
  type Tab,
} from "../core/navigation/mainMenu.ts";
import { Boundary, useShownAgain } from "../core/navigation/NavigatorView.tsx";
import { configViewModelProvider } from "../core/records/ConfigViewModel.ts";
import { goOnAfterLogin } from "../features/account/afterLogin.ts";
import { showCreatePostBottomSheet } from "../features/composer/showCreatePostBottomSheet.tsx";
import { HomeScreen } from "../features/home/HomeScreen.tsx";
import { openSituationMap } from "../features/map/routes.ts";
import { openMenuScreen } from "../features/menu/routes.ts";
import { requestNotificationCustomUi } from "../features/notification/NotificationService.tsx";
import { openNotification } from "../features/notification/routes.ts";
import { useUserLogged } from "../features/profile/UserProfileViewModel.ts";
import { FloatingNavBar } from "./FloatingNavBar.tsx";
import { fetchInitialData } from "./initialData.ts";
import { tabsOf } from "./tabs.tsx";

type PageTab = Exclude<Tab, "create">;

const PAGES: Record<PageTab, ReactNode> = {
  home: <HomeScreen />,
  map: openSituationMap.element(),
  notifications: openNotification.element(),
  menu: openMenuScreen.element({ inMainMenu: true }),
};

/** Lets the first picture settle before anything asks for attention. */
const CALM_TIME = 350;

/** What isn't shown keeps its state and place, but costs nothing. */
function TabPage({ isCurrent, children }: { readonly isCurrent: boolean; readonly children: ReactNode }): ReactNode {
  return (
    <div
      ref={useShownAgain(isCurrent)}
      inert={!isCurrent}
      // On top as well: before iOS 18, iPhones go on drawing the others.
      className={`absolute inset-0 flex flex-col bg-white ${isCurrent ? "z-1" : ""}`}
      style={{ contentVisibility: isCurrent ? undefined : "hidden" }}
    >
      <CurrentTabContext value={isCurrent}>
        <Boundary>{children}</Boundary>
      </CurrentTabContext>
    </div>
  );
}

/** The screen at the bottom of the stack: one page at a time, and the tabs that the profile allows. */
export function MainMenu({ isFromLogin = false }: MainMenuOptions): ReactNode {
  const items = tabsOf(useUserLogged());
  const has = (tab: Tab) => items.some((item) => item.name === tab);
  const [chosen, setChosen] = useState<PageTab>("home");
  const current = has(chosen) ? chosen : "home";
  /** A page is made when it is first opened and then keeps its state and place. */
  const [opened, setOpened] = useState<readonly PageTab[]>(["home"]);

  const choose = (tab: Tab) => {
    if (!has(tab)) return;
    if (tab === "create") {
      void showCreatePostBottomSheet();
    } else if (tab === current) {
      mainMenuToTopOrRefreshEvent.broadcast(tab);
    } else {
      setChosen(tab);
      if (!opened.includes(tab)) setOpened([...opened, tab]);
    }
  };

  const changePage = useEffectEvent((tab: Tab, isTap: boolean) => {
    if (isTap || tab !== current) choose(tab);
  });
  useEffect(() => changePageEvent.sub(({ tab, isTap }) => changePage(tab, isTap)), []);

  useEffect(() => {
    fetchInitialData();
    const mayCover = () => !configViewModelProvider.read().state.forceUpdate; // nothing may lie over that
    // At once: with a weak signal it would wait for all that the home page loads while it is seen.
    if (mayCover()) goOnAfterLogin();
    const timer = setTimeout(() => {
      if (isFromLogin && mayCover()) void requestNotificationCustomUi();
    }, CALM_TIME);
    return () => clearTimeout(timer);
  }, [isFromLogin]);

  return (
    <>
      {items.length > 1 && <FloatingNavBar items={items} current={current} onTap={choose} />}
      <div className="relative grow">
        {opened.map((tab) => (
          <TabPage key={tab} isCurrent={tab === current}>
            {PAGES[tab]}
          </TabPage>
        ))}
      </div>
    </>
  );
}
