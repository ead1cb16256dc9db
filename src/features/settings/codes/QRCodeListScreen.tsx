import type { ReactNode } from "react";
import IconCopy from "~icons/tabler/copy";
import IconWorld from "~icons/tabler/world";
import napas from "../../../assets/images/brands/napas.svg";
import vietqr from "../../../assets/images/brands/vietqr.svg";
import type { UserProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { BrandGround } from "../../../widgets/pictures/BrandGround.tsx";
import { copyUrl } from "../../../widgets/sharing.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { BankInfo } from "./BankInfo.tsx";
import { CodePage } from "./CodePage.tsx";
import { ProfileCode } from "./ProfileCode.tsx";

interface PageProps {
  readonly profile: UserProfile | undefined;
}

function NoCode(): ReactNode {
  return (
    <div className="m-4 rounded-2xl bg-white">
      <NoDataWidget />
    </div>
  );
}

/** For transfers to the user's account. */
function BankAccountCode({ profile }: PageProps): ReactNode {
  const { vietQrCode, defaultBankAccount, profilePhoto } = profile ?? {};
  if (!vietQrCode) return <NoCode />;
  return (
    <CodePage
      title={t("user-settings.title-bank")}
      sharedTitle={t("user-settings.title-bank-screenshot")}
      code={
        <ProfileCode name={t("user-settings.bank_account")} value={vietQrCode} photo={profilePhoto}>
          <div className="flex h-12.5 w-full items-center justify-around">
            <img src={vietqr} alt="VietQR" width={69} height={28} />
            <img src={napas} alt="Napas" width={62} height={20} />
          </div>
        </ProfileCode>
      }
      details={defaultBankAccount && <BankInfo account={defaultBankAccount} />}
    />
  );
}

/** Leads to where everybody can read the user's statement. */
function StatementPageCode({ profile }: PageProps): ReactNode {
  const { permalink, profilePhoto } = profile ?? {};
  if (!permalink) return <NoCode />;
  return (
    <CodePage
      title={t("user-settings.title-statement")}
      sharedTitle={t("user-settings.title-statement-screenshot")}
      code={<ProfileCode name={t("user-settings.statement_page")} value={permalink} photo={profilePhoto} />}
      details={
        <div className="flex h-10 w-full items-center rounded-lg bg-white pl-4 text-13 text-ink">
          <span className="min-w-0 grow truncate">{permalink}</span>
          <button
            type="button"
            aria-label={t("base.copy")}
            onClick={() => void copyUrl(permalink)}
            className="grid size-10 shrink-0 place-items-center text-primary"
          >
            <IconCopy className="size-5" />
          </button>
        </div>
      }
      sharedDetails={
        <div className="flex w-full items-center gap-4 rounded-lg bg-white px-4 py-3 text-13 text-ink">
          <IconWorld className="size-5 shrink-0 text-primary" />
          <span className="line-clamp-2 wrap-anywhere">{permalink}</span>
        </div>
      }
    />
  );
}

/** The signed-in user's codes, for others to scan. */
export default function QRCodeListScreen(): ReactNode {
  const profile = useUserLogged();
  return (
    <div className="relative isolate flex min-h-0 grow flex-col bg-primary">
      <BrandGround />
      <MAppBar
        backgroundColor="bg-transparent"
        color="text-white"
        titleWidget={<h1 className="text-display-large text-14 text-white">{t("user-settings.qr-code-list")}</h1>}
      />
      <TabPages titles={[t("user-settings.bank_account"), t("user-settings.statement_page")]} onPicture>
        <BankAccountCode profile={profile} />
        <StatementPageCode profile={profile} />
      </TabPages>
    </div>
  );
}
