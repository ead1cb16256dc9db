import type { ReactNode } from "react";
import { NavigatorView } from "../core/NavigatorView.tsx";
import { MessagesHost } from "../widgets/messages.tsx";

export function App(): ReactNode {
  return (
    <>
      <NavigatorView drawFailure={(reload) => <button onClick={reload}>Reload</button>} />
      <MessagesHost />
    </>
  );
}
