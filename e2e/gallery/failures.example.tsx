import type { ReactNode } from "react";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { page } from "../../src/core/navigation/page.tsx";
import { ErrorScreen } from "../../src/widgets/pages/ErrorScreen.tsx";
import { LoadingIndicator } from "../../src/widgets/pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../../src/widgets/pages/NoDataWidget.tsx";
import { ErrorImageWidget } from "../../src/widgets/pictures/ErrorImageWidget.tsx";
import { Actions } from "./Actions.tsx";

const openLoadedLater = page("/later", () => import("./LateScreen.tsx"));

let isBroken = false;

function Broken(): ReactNode {
  if (isBroken) throw new Error("broken");
  return <p className="p-20">mended</p>;
}

function openBroken(): void {
  isBroken = true;
  navigator.open(<Broken />);
  setTimeout(() => (isBroken = false));
}

const actions: Record<string, () => unknown> = {
  "no internet": () => navigator.open(<ErrorScreen type="NO_INTERNET" onReload={() => {}} />),
  "server error": () => navigator.open(<ErrorScreen type="SERVER_ERROR" onReload={() => {}} />),
  "not found": () => navigator.open(<ErrorScreen type="NOT_FOUND" />),
  "not found, home": () => navigator.open(<ErrorScreen type="NOT_FOUND" backToHome />),
  "not found, alone": () => navigator.restart(<ErrorScreen type="NOT_FOUND" />),
  "loaded later": () => openLoadedLater(),
  broken: openBroken,
  "no data": () => navigator.open(<NoDataWidget />),
  loading: () => navigator.open(<LoadingIndicator />),
  "broken picture": () =>
    navigator.open(
      <div className="h-60">
        <ErrorImageWidget />
      </div>,
    ),
};

export default function Failures(): ReactNode {
  return <Actions actions={actions} />;
}
