import { Fragment, type ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { UserDonator } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { Name } from "../../../widgets/texts/Name.tsx";

/** An avatar with the space after it, and the page's margins. They don't grow with the text: so many fit in any case. */
const PLACE = 44;
const MARGINS = 32;

const NAMED = 2;

interface Props {
  /** Whoever gave last stands first. */
  readonly donators: readonly UserDonator[];
  /** How many people gave in all. */
  readonly nbDonator: number;
  /** Leads to all of them, where there is more to see. */
  readonly onTap?: () => void;
}

function Summary({ donators, nbDonator }: Props): ReactNode {
  const names = donators.flatMap(({ user, userName }) => user?.fullname ?? userName ?? []).slice(0, NAMED);
  const others = nbDonator - names.length;
  if (names.length === 0) return `${formatNumber(nbDonator)} ${t("user-page.donate-short-1", nbDonator)}`;
  return (
    <>
      {names.map((name, index) => (
        <Fragment key={index}>
          {index > 0 && " "}
          {/* A long name leaves its comma room. */}
          <span className="inline-flex max-w-full">
            <Name className="font-semibold">{name}</Name>
            {index < names.length - 1 && ","}
          </span>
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

/** Who gave last, in pictures and a sentence. */
export function DonatorListWidget({ donators, nbDonator, onTap }: Props): ReactNode {
  const fitting = Math.floor((useAppWidth() - MARGINS) / PLACE);
  const shown = donators.slice(0, fitting);
  const Block = onTap ? "button" : "div";
  return (
    <Block {...(onTap && { type: "button", onClick: onTap })} className="w-full text-left">
      <span className="flex h-[44px] gap-[4px]">
        {shown.map((donor, index) => (
          <span key={index} className="relative size-[40px] shrink-0">
            <CircleUserAvatar photo={donor.user?.profilePhoto} size={40} incognito={!donor.user} />
            {index === fitting - 1 && donators.length > fitting && (
              <span className="absolute inset-0 grid place-items-center rounded-full bg-black/50 text-white">
                <IconMore />
              </span>
            )}
          </span>
        ))}
      </span>
      <span className="text-title-large mt-2 block">
        <Summary donators={donators} nbDonator={nbDonator} />
      </span>
    </Block>
  );
}
