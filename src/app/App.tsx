import type { ReactNode } from "react";
import { NavigatorView } from "../core/NavigatorView.tsx";
import { showWhileWaiting } from "../core/page.tsx";
import { ErrorScreen } from "../widgets/ErrorScreen.tsx";
import { errorScreenType } from "../widgets/errorScreenType.ts";
import { LoadingIndicator } from "../widgets/LoadingIndicator.tsx";
import { MessagesHost } from "../widgets/messages.tsx";

showWhileWaiting(LoadingIndicator);

const drawFailure = (failure: unknown, reload: () => void) => (
  <ErrorScreen type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={reload} />
);

export function App(): ReactNode {
  return (
    <>
      <NavigatorView drawFailure={drawFailure} />
      <MessagesHost />
    </>
  );
}
