import type { ReactNode } from "react";
import IconRemove from "~icons/tabler/circle-x";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import type { AccompanionStatus } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";
import { openCompanionCampaign } from "../routes.ts";
import { askForReason } from "./askForReason.tsx";
import type { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";

interface Props {
  readonly companion: CompanionModel;
  /** Of the list in which they stand. */
  readonly status: AccompanionStatus;
  readonly donateTargetId: string;
  readonly model: CompanionManagementViewModel;
}

const BUTTON =
  "h-8 rounded-lg px-3 text-12 whitespace-nowrap active:brightness-95 after:absolute after:-inset-y-1 after:inset-x-0 relative";

function Decisions({ companion, status, model }: Props): ReactNode {
  if (status === "FINISHED") return null;
  const end = () => askForReason({ model, companion, status });
  // A list has as many of these buttons as people.
  const named = (action: string) => `${action}: ${companion.user?.fullname ?? ""}`;
  if (status === "ACCEPTED") {
    return (
      <button
        type="button"
        aria-label={named(t("companion.cancel-companion"))}
        onClick={end}
        className={`border border-primary text-primary ${BUTTON}`}
      >
        {t("companion.cancel-companion")}
      </button>
    );
  }
  return (
    <>
      <button
        type="button"
        aria-label={named(t("base.confirm"))}
        onClick={() => void model.accept(companion)}
        className={`bg-linear-to-r from-primary-start to-primary text-white ${BUTTON}`}
      >
        {t("base.confirm")}
      </button>
      <button
        type="button"
        aria-label={named(t("companion.title-remove-companion"))}
        onClick={end}
        className="thumb text-grey-light after:-left-2"
      >
        <IconRemove className="size-6" />
      </button>
    </>
  );
}

/** Somebody who accompanies a campaign or wants to, with what its owner can decide. */
export function ItemCompanion(props: Props): ReactNode {
  const { companion, status, donateTargetId } = props;
  const { id, user, donateAmount, targetAmount } = companion;
  const goal = formatNumber(targetAmount);
  return (
    <div className="relative flex items-center gap-2 px-4 py-2">
      <CircleUserAvatar photo={user?.profilePhoto} size={40} ringWidth={1.5} />
      <button
        type="button"
        onClick={() => void openCompanionCampaign({ companionId: id, donateTargetId })}
        className="mr-4 min-w-0 grow text-left after:absolute after:inset-0"
      >
        <Name className="text-12 font-medium text-ink">{user?.fullname}</Name>
        <i className="block text-10 text-grey">
          {status === "FINISHED"
            ? t("companion.called-for-companionship", formatNumber(donateAmount), goal)
            : t("companion.call-for-companionship", goal)}
        </i>
      </button>
      <div className="relative flex shrink-0 items-center gap-2">
        <Decisions {...props} />
      </div>
    </div>
  );
}
