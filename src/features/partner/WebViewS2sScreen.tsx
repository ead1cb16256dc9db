import type { ReactNode } from "react";
import { webAddress } from "../../core/formats/webAddress.ts";
import { MLinearAppBar } from "../../widgets/bars/MLinearAppBar.tsx";
import { WebPageFrame } from "../../widgets/pages/WebPageFrame.tsx";
import { handleCall } from "./partnerHandlers.ts";

const listener = { posted: handleCall };

const drawBar = (title: ReactNode) => <MLinearAppBar title={title} closes />;

/** A page of the partner's shop, which can dial numbers and open the shops that it speaks of. */
export default function WebViewS2sScreen({ url, title }: { url: string; title: string }): ReactNode {
  return <WebPageFrame url={webAddress(url)?.href} title={title} drawBar={drawBar} listener={listener} />;
}
