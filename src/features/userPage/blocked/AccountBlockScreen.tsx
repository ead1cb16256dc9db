import type { ReactNode } from "react";
import { backToMainMenu as closeAll, checkGoHome, openMainMenu } from "../../../core/navigation/mainMenu.ts";
import { useMayLeave } from "../../../core/navigation/navigator.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import BlockedAccountScreen from "./BlockedAccountScreen.tsx";

interface Props {
  /** Its own button leads to the main frame, as the phone's does, and not to the page beneath. */
  readonly backToMainMenu?: boolean;
}

function goToMainMenu(): void {
  if (!closeAll()) openMainMenu();
}

/** The page of somebody whom the user has blocked. Their things are to leave the feed that one returns to. */
export default function AccountBlockScreen({ backToMainMenu = false }: Props): ReactNode {
  useMayLeave(() => {
    goToMainMenu();
    return false;
  });
  const leave = () => {
    if (backToMainMenu) goToMainMenu();
    else checkGoHome();
    void homeFeedViewModelProvider.read().refreshData();
  };
  return <BlockedAccountScreen onBack={leave} />;
}
