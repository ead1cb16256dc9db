import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { text } from "../../../core/records/fields.ts";
import * as s from "../../../core/schema.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { WebPageFrame } from "../../../widgets/pages/WebPageFrame.tsx";

/** Without a token, the user has given up there. */
const SignOn = s.lenient(s.object({ token: text }));

/** The page comes encrypted, unless it is the stand-in server's, on which everything else relies as well. */
function isBank(origin: string): boolean {
  const bank = new URL(settings.sso_server_url);
  return origin === bank.origin && (bank.protocol === "https:" || origin === new URL(settings.api_server_url).origin);
}

/** The bank's sign-on page. Closes with the token that it hands over. */
export default function TavrekLoginWebViewScreen(): ReactNode {
  const route = useRoute<string>();
  const listener = {
    posted(message: unknown, origin: string) {
      const answer = SignOn.read(message);
      if (answer && answer.token !== "" && isBank(origin)) route.close(answer.token ?? undefined);
    },
  };
  return (
    <WebPageFrame
      url={`${settings.sso_server_url}/sso/login?language=vi&tranType=retail&partnerId=LOYALTY`}
      title={t("login.login-tavrek")}
      listener={listener}
    />
  );
}
