import { useRef, type ReactNode } from "react";
import IconAmbulance from "~icons/tabler/ambulance";
import IconBookmark from "~icons/tabler/bookmark";
import IconBuildingBank from "~icons/tabler/building-bank";
import IconBuildingCommunity from "~icons/tabler/building-community";
import IconCalendarEvent from "~icons/tabler/calendar-event";
import IconFileText from "~icons/tabler/file-text";
import IconHeartHandshake from "~icons/tabler/heart-handshake";
import IconHelp from "~icons/tabler/help";
import IconInfoCircle from "~icons/tabler/info-circle";
import IconLifebuoy from "~icons/tabler/lifebuoy";
import IconSettings from "~icons/tabler/settings";
import IconShieldCheck from "~icons/tabler/shield-check";
import IconSparkles from "~icons/tabler/sparkles";
import IconUser from "~icons/tabler/user";
import IconUserEdit from "~icons/tabler/user-edit";
import IconUserHeart from "~icons/tabler/user-heart";
import IconUserOff from "~icons/tabler/user-off";
import IconUsersGroup from "~icons/tabler/users-group";
import { accountType, accountTypeText, type AccountType } from "../../core/enumerations.ts";
import { useMainMenuToTopOrRefresh } from "../../core/navigation/mainMenu.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import { settings } from "../../core/settings.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { openTerms, openWebPage } from "../../widgets/pages/webPage.ts";
import { openListRescueDonateTarget } from "../campaign/routes.ts";
import { openListAccompanyDonateTarget } from "../companion/routes.ts";
import { textDonatePage } from "../donation/enumerations.ts";
import { openChartDonation } from "../donation/history/routes.ts";
import { openDiscoverEvent } from "../event/routes.ts";
import { UserHeader } from "../profile/cards/UserHeader.tsx";
import { openEditPersonalInfo, openFollowList } from "../profile/routes.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { openApplication, openBlockList, openHelp, openSavedActivity, openUserSettings } from "../settings/routes.ts";
import { openSituationMenu } from "../situation/routes.ts";
import { openUserPage } from "../userPage/routes.ts";
import { MenuItem } from "./MenuItem.tsx";

const textMenuAccountPage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-user-page",
  ORG: "user-menu.org-user-page",
};

const textEditPage: Record<AccountType, string> = {
  INDIVIDUAL: "user-menu.ind-edit-page",
  ORG: "user-menu.org-edit-page",
};

/** The signed-in user, and everything that belongs to them. Each `MenuItem` here is a row of the menu. */
function MenuTree(): ReactNode {
  const profile = useUserLogged();
  const config = useViewState(useViewModel(configViewModelProvider), (state) => state.config);
  const type = accountType(profile);
  const donateTitle = t(textDonatePage[type]);
  const bankAccountForm = config?.googleFormsUrl;

  return (
    <>
      <UserHeader profile={profile} />
      <ul className="mt-6">
        <MenuItem
          title={t(textMenuAccountPage[type])}
          icon={type === "ORG" ? <IconBuildingCommunity /> : <IconUser />}
          onTap={() => profile && openUserPage({ userId: profile.id, backToMainMenu: true })}
        />
        <MenuItem title={t(textEditPage[type])} icon={<IconUserEdit />} onTap={() => openEditPersonalInfo()} />
        <MenuItem title={t("user-menu.user-settings")} icon={<IconSettings />} onTap={() => openUserSettings()} />
        {bankAccountForm && (
          <MenuItem
            title={t("user-menu.reg-bank-account")}
            subtitle={t("user-menu.des-reg-bank-account")}
            icon={<IconBuildingBank />}
            trailing={<IconSparkles className="motion-safe:animate-pulse -my-1.5 size-7.5 p-1 text-warning" />}
            onTap={() => openWebPage({ url: bankAccountForm, title: t("user-settings.connect-tavrek-account") })}
          />
        )}
      </ul>
      <ul className="mt-6">
        <MenuItem
          title={t("situation.list-situation")}
          icon={<IconLifebuoy />}
          onTap={() => openSituationMenu({ showTabs: type === "ORG" && typeof profile?.redCrossLevel === "number" })}
        />
        {profile?.features?.includes("MANAGE_URGENT_DONATE_TARGET") && (
          <MenuItem
            title={t("rescue.menu-rescue")}
            icon={<IconAmbulance />}
            onTap={() => openListRescueDonateTarget()}
          />
        )}
        <MenuItem
          title={donateTitle}
          icon={<IconHeartHandshake />}
          onTap={() => openChartDonation({ title: donateTitle })}
        />
        <MenuItem
          title={t("accompany-donate-target.accompany-donate-target")}
          icon={<IconUsersGroup />}
          onTap={() => openListAccompanyDonateTarget()}
        />
        <MenuItem title={t("user-menu.saved-activities")} icon={<IconBookmark />} onTap={() => openSavedActivity()} />
        <MenuItem title={t("event.discover-event")} icon={<IconCalendarEvent />} onTap={() => openDiscoverEvent()} />
        <MenuItem title={t("user-menu.watchlist")} icon={<IconUserHeart />} onTap={() => openFollowList()} />
        <MenuItem title={t("user-menu.blocklist")} icon={<IconUserOff />} onTap={() => openBlockList()} />
      </ul>
      <ul className="mt-6">
        <MenuItem title={t("user-menu.application")} icon={<IconInfoCircle />} onTap={() => openApplication()} />
        <MenuItem title={t("user-menu.help")} icon={<IconHelp />} onTap={() => openHelp()} />
        <MenuItem title={t("user-menu.term")} icon={<IconFileText />} onTap={openTerms} />
        <MenuItem
          title={t("user-menu.privacy-policy")}
          icon={<IconShieldCheck />}
          onTap={() =>
            openWebPage({ url: `${settings.web_url}/privacy-policy-embed`, title: t("user-menu.privacy-policy") })
          }
        />
      </ul>
    </>
  );
}

/** A tab of the main frame, and also a page of its own, which one can leave. */
export default function MenuScreen({ inMainMenu = false }: { inMainMenu?: boolean }): ReactNode {
  const scroller = useRef<HTMLDivElement>(null);
  useMainMenuToTopOrRefresh("menu", () => scroller.current?.scrollTo({ top: 0, behavior: "smooth" }));

  return (
    <>
      <MAppBar name={t(accountTypeText[accountType(useUserLogged())])} showBack={!inMainMenu} />
      <div ref={scroller} className="grow overflow-y-auto px-4 pb-4">
        <MenuTree />
      </div>
    </>
  );
}
