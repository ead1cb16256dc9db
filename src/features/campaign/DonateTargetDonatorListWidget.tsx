import { Fragment, type ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import { formatNumber } from "../../core/formats/numbers.ts";
import { t } from "../../core/texts.ts";
import type { UserDonator } from "../../core/users.ts";
import { CircleUserAvatar } from "../../widgets/pictures/CircleUserAvatar.tsx";
import { useAppWidth } from "../../widgets/pictures/useAppWidth.ts";
import { Name } from "../../widgets/texts/Name.tsx";
import { openDonateTargetUserDonateList } from "../donation/routes.ts";

/** An avatar with the space after it, and the page's margins. */
const PLACE = 44;
const MARGINS = 32;

const NAMED = 2;

interface Props {
  readonly donateTargetId: string;
  readonly recentDonators: readonly UserDonator[];
  /** How many people gave in all. */
  readonly nbDonator: number;
}

function Summary({ recentDonators, nbDonator }: Omit<Props, "donateTargetId">): ReactNode {
  const names = recentDonators.flatMap(({ user, userName }) => user?.fullname ?? userName ?? []).slice(0, NAMED);
  const others = nbDonator - names.length;
  if (names.length === 0) return `${formatNumber(nbDonator)} ${t("user-page.donate-short-1", nbDonator)}`;
  return (
    <>
      {names.map((name, index) => (
        <Fragment key={index}>
          {index > 0 && ", "}
          <Name className="font-semibold">{name}</Name>
        </Fragment>
      ))}{" "}
      {others > 0 && (
        <>
          {t("user-page.and")} <b className="font-semibold">{formatNumber(others)}</b>{" "}
          {t("user-page.other", others)}{" "}
        </>
      )}
      {t("user-page.donate-short")}
    </>
  );
}

/** Who gave to a campaign last. Leads to all of its donations. */
export function DonateTargetDonatorListWidget({ donateTargetId, recentDonators, nbDonator }: Props): ReactNode {
  const fitting = Math.floor((useAppWidth() - MARGINS) / PLACE);
  const shown = recentDonators.slice(0, fitting);
  return (
    <button
      type="button"
      onClick={() => void openDonateTargetUserDonateList({ donateTargetId })}
      className="mt-6 w-full text-left"
    >
      <span className="flex h-11 gap-1">
        {shown.map((donor, index) => (
          <span key={index} className="relative size-10 shrink-0">
            <CircleUserAvatar photo={donor.user?.profilePhoto} size={40} incognito={!donor.user} />
            {index === fitting - 1 && recentDonators.length > fitting && (
              <span className="absolute inset-0 grid place-items-center rounded-full bg-black/50 text-white">
                <IconMore />
              </span>
            )}
          </span>
        ))}
      </span>
      <span className="text-title-large mt-2 block">
        <Summary recentDonators={recentDonators} nbDonator={nbDonator} />
      </span>
    </button>
  );
}
