import type { ReactNode } from "react";
import { isolated } from "../../core/formats/isolated.ts";
import type { UserFullProfile } from "../../core/records/users.ts";
import { t } from "../../core/texts.ts";
import { BottomButtonShadow } from "../../widgets/buttons/BottomButtonShadow.tsx";
import { donateTo } from "../donation/giving/donateTo.ts";
import { checkUserDeletedAndAction } from "../profile/fullProfile.ts";
import type { UserPageViewModel } from "./blocks/UserPageViewModel.ts";

interface Props {
  readonly model: UserPageViewModel;
  readonly profile: UserFullProfile;
}

/** The way to give to somebody, over the foot of their page. */
export function GivingBar({ model, profile }: Props): ReactNode {
  const donate = () => {
    if (!checkUserDeletedAndAction(profile)) void donateTo(profile, model.runningCampaigns.state.items);
  };
  return <BottomButtonShadow text={`${t("donation.donate-with")} ${isolated(profile.fullname)}`} onPressed={donate} />;
}
