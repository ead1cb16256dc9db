import { useId, type ReactNode } from "react";
import IconMessage from "~icons/tabler/message-circle";
import IconSearch from "~icons/tabler/search";
import IconShop from "~icons/tabler/shopping-bag-heart";
import logo from "../../assets/images/brands/login_logo.svg";
import incognitoUser from "../../assets/images/incognito_user.svg";
import { getTokenInfo } from "../../core/server/session.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { FloatingBar } from "../../widgets/bars/FloatingBar.tsx";
import { checkRequireLogin } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { openListMessage } from "../message/routes.ts";
import { unreadCountsViewModelProvider } from "../notification/UnreadCountsViewModel.ts";
import { openPartnerShop } from "../partner/openPartnerShop.ts";
import { useUserLogged } from "../profile/UserProfileViewModel.ts";
import { openSearchHome } from "../search/routes.ts";

interface Action {
  readonly name: string;
  /** The id of what else there is to know. */
  readonly describedBy?: string | undefined;
  readonly onTap: () => unknown;
  readonly className?: string;
  readonly children: ReactNode;
}

function BarButton({ name, describedBy, onTap, className = "rounded-full", children }: Action): ReactNode {
  return (
    <button
      type="button"
      aria-label={name}
      aria-describedby={describedBy}
      onClick={() => void onTap()}
      className={`thumb ml-4 flex size-8 shrink-0 items-center justify-center bg-fill text-[20px] text-ink ${className}`}
    >
      {children}
    </button>
  );
}

/** The way to the conversations, with a dot while some are unread. */
function IconChatInHome(): ReactNode {
  const hasUnread = useViewState(useViewModel(unreadCountsViewModelProvider), ({ messages }) => messages > 0);
  const dotId = useId();
  return (
    <BarButton name={t("message.message")} describedBy={hasUnread ? dotId : undefined} onTap={openListMessage}>
      <IconMessage />
      {hasUnread && (
        <span
          id={dotId}
          role="img"
          aria-label={t("message.unread")}
          className="absolute top-1 right-1 size-2.5 rounded-full border border-white bg-primary"
        />
      )}
    </BarButton>
  );
}

export function HomeAppBar(): ReactNode {
  const isSignedIn = useUserLogged() !== undefined;
  return (
    <FloatingBar>
      <h1 className="mr-auto">
        <img src={logo} alt={t("base.app-name")} width={128} height={28} />
      </h1>
      <BarButton name={t("base.search")} onTap={openSearchHome} className="rounded-lg">
        <IconSearch />
      </BarButton>
      {isSignedIn && (
        <>
          <BarButton name={`${t("s2s.view-s2s")}, ${t("s2s.new")}`} onTap={openPartnerShop}>
            <IconShop />
            <span className="absolute -bottom-1 rounded-full bg-primary px-1 text-[8px]/3 font-bold text-white">
              {t("s2s.new")}
            </span>
          </BarButton>
          <IconChatInHome />
        </>
      )}
      {!getTokenInfo() && (
        <BarButton name={t("login.login")} onTap={checkRequireLogin}>
          <img src={incognitoUser} alt="" className="size-full rounded-full" />
        </BarButton>
      )}
    </FloatingBar>
  );
}
