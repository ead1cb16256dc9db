import type { ReactNode } from "react";
import { webAddress } from "../../core/formats/webAddress.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import { openOutside } from "../../platform/openOutside.ts";
import { followWrappedLink } from "./webPage.ts";
import { WebPageFrame } from "./WebPageFrame.tsx";

/** Any page of the web. Links to the app's screens leave it and open there. */
export default function WebViewScreen({ url, title }: { url: string; title?: string }): ReactNode {
  const route = useRoute();
  const address = webAddress(url)?.href;
  const listener = {
    started(started: string) {
      if (followWrappedLink(started)) route.close();
    },
    /** Android's way to start another app. Its own browser knows whether that is there, and what to show instead. */
    leadsOut(wanted: string) {
      if (!/^intent:/i.test(wanted)) return;
      route.close();
      if (address) void openOutside(address);
    },
  };
  return <WebPageFrame url={address} title={title} listener={listener} />;
}
