import type { ReactNode } from "react";
import picture from "../../../assets/images/empty/no_target.svg";
import { t } from "../../../core/texts.ts";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { openCreateDonateTarget } from "../../campaign/routes.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { CampaignsHeading, type CampaignsHeadingProps } from "./CampaignsHeading.tsx";

interface Props extends CampaignsHeadingProps {
  readonly isMyPage: boolean;
}

/** Stands there while somebody has no campaign to show, and invites them to begin one. */
export function UserNoDonateTargetWidget({ isMyPage, ...heading }: Props): ReactNode {
  const viewer = useUserLogged();
  const canStart = isMyPage && (viewer?.bankAccounts?.length ?? 0) > 0;
  return (
    <section className="border-b-8 border-fill pb-6">
      <CampaignsHeading {...heading} />
      <div className="relative mx-4 pt-13.5">
        <img src={picture} alt="" width={125} height={74} className="absolute top-0 right-5" />
        {isMyPage && (
          <h3 className="text-display-small absolute top-0 right-38 left-4 flex h-13.5 items-center text-primary">
            {t("donation.no-target-title-my-page")}
          </h3>
        )}
        <div className="flex min-h-27 flex-col justify-center gap-1 rounded-b-2xl bg-peach p-4 pt-7">
          {!isMyPage && <h3 className="text-display-small text-13">{t("donation.no-target-title")}</h3>}
          <p className="text-headline-small">
            {t(isMyPage ? "donation.no-target-content-my-page" : "donation.no-target-content")}
          </p>
        </div>
      </div>
      {canStart && (
        <div className="mt-3 px-4">
          <SecondaryButton text={t("donation.start-raisefunding")} onPressed={() => void openCreateDonateTarget()} />
        </div>
      )}
    </section>
  );
}
