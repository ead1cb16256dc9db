import type { ReactNode } from "react";
import { NavigatorView } from "../core/navigation/NavigatorView.tsx";
import { showWhileWaiting } from "../core/navigation/page.tsx";
import { forgetLostCode } from "../platform/forgetLostCode.ts";
import { MessagesHost } from "../widgets/dialogs/messages.tsx";
import { ErrorScreen } from "../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../widgets/pages/errorScreenType.ts";
import { WaitingPage } from "../widgets/pages/WaitingPage.tsx";

forgetLostCode();
showWhileWaiting(WaitingPage);

/** For code that is lost, some browsers have to start the app anew. */
const drawFailure = (failure: unknown, reload: () => void) => (
  <ErrorScreen type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={reload} looksAgain={false} />
);

export function App(): ReactNode {
  return (
    <>
      <NavigatorView drawFailure={drawFailure} />
      <MessagesHost />
    </>
  );
}
