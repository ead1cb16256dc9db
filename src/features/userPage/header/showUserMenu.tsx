import IconReport from "~icons/tabler/user-exclamation";
import IconBlock from "~icons/tabler/user-minus";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { chooseFromSheet } from "../../../widgets/sheets/chooseFromSheet.tsx";
import { blockUser } from "../../things/menu/blockUser.ts";
import { confirmBlock } from "../../things/menu/confirmations.tsx";
import { showMenuReportUser } from "../../things/menu/reportMenus.tsx";

/** What the user can do about somebody whose page they are on. That page tells by itself once they are blocked. */
export async function showUserMenu(user: UserFullProfile): Promise<void> {
  const { fullname } = user;
  const action = await chooseFromSheet({
    name: t("post.more"),
    data: [
      { id: "block-account", icon: <IconBlock />, title: t("post-menu.block-user", fullname) },
      {
        id: "report-user",
        icon: <IconReport />,
        title: t("post-menu.report-user", fullname),
        subtitle: t("post-menu.report-user-subtitle"),
      },
    ],
  });
  if (action === "block-account" && (await confirmBlock(fullname))) await blockUser(user);
  if (action === "report-user") await showMenuReportUser(user);
}
