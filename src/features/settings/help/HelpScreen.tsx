import type { ReactNode } from "react";
import IconStar from "~icons/tabler/star-filled";
import picture from "../../../assets/images/help.svg";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { openWebPage } from "../../../widgets/pages/webPage.ts";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { MenuItem } from "../../menu/MenuItem.tsx";
import { chatWithAdmin } from "../../message/chatWithAdmin.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { openContact, openReportToDevelopment } from "../routes.ts";

const openQuestions = () =>
  openWebPage({ url: `${settings.web_url}/faq-embed`, title: t("help.frequently-asked-questions") });

/** The ways to get help. */
export default function HelpScreen(): ReactNode {
  const isOperator = useUserLogged()?.adminChat === true;
  return (
    <>
      <MAppBar title={t("user-menu.help")} />
      <div className="flex grow flex-col items-center overflow-y-auto pb-safe">
        <div className="shrink-0 pt-6.5 pb-4">
          <Drawing src={picture} width={194} height={158} />
        </div>
        <p className="text-headline-medium px-9 text-center text-balance">{t("help.text-help")}</p>
        <div aria-hidden className="mt-8 mb-16 flex gap-2 text-warning *:size-8">
          <IconStar />
          <IconStar />
          <IconStar />
          <IconStar />
          <IconStar />
        </div>
        <ul className="mb-8 w-full px-4">
          <MenuItem title={t("help.developer-feedback")} onTap={() => void openReportToDevelopment()} />
          <MenuItem title={t("help.frequently-asked-questions")} onTap={() => void openQuestions()} />
          <MenuItem title={t("help.connected")} onTap={() => void openContact()} />
          {!isOperator && <MenuItem title={t("help.chat-with-admin")} onTap={() => void chatWithAdmin()} />}
        </ul>
      </div>
    </>
  );
}
