import type { ReactNode } from "react";
import IconQuote from "~icons/tabler/quote-filled";
import IconShare from "~icons/tabler/share-3";
import { isolated } from "../../../core/formats/isolated.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import type { CompanionModel } from "../records.ts";
import { startDay } from "../startDay.ts";

interface Props {
  readonly companion: CompanionModel;
  /** Shows an icon to share their page. */
  readonly onShare: (() => void) | undefined;
}

/** Who collects, since when, and what they ask of others. */
export function CompanionCard({ companion, onShare }: Props): ReactNode {
  const { user, donateTarget } = companion;
  return (
    <section>
      <div className="flex items-center gap-3 rounded-2xl bg-white p-4 shadow-[0_2px_12px_rgb(0_0_0/10%)]">
        <CircleUserAvatar photo={user?.profilePhoto} size={68} ringWidth={2} gap={2} />
        <div className="text-headline-small min-w-0 grow">
          <p>{t("companion.account-companion")}</p>
          <Name lines={2} verified={user?.verified} className="text-display-large text-18">
            {user?.fullname}
          </Name>
          <i className="block">{startDay(companion)}</i>
        </div>
        {onShare && (
          <button
            type="button"
            aria-label={t("companion.share")}
            onClick={onShare}
            className="thumb self-start text-primary"
          >
            <IconShare className="size-6" />
          </button>
        )}
      </div>
      <p className="text-headline-medium mt-6 text-center text-balance wrap-anywhere italic">
        {t("companion.accompany")} <b className="font-semibold text-primary">{isolated(user?.fullname ?? "")}</b>{" "}
        {t("companion.support-the-campaign")} <b className="font-semibold text-ink">“{donateTarget?.name}”</b>
      </p>
      <div aria-hidden className="mt-3 flex items-center justify-center gap-4 text-primary">
        <hr className="w-15 border-divider" />
        <IconQuote className="size-6" />
        <hr className="w-15 border-divider" />
      </div>
    </section>
  );
}
