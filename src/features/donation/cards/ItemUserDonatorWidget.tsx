import type { ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { UserDonator } from "../../../core/records/users.ts";
import { DonorAvatar, DonorLink, DonorName } from "./Donor.tsx";

interface Props {
  readonly donator: UserDonator;
  /** What they are among all donors; it takes the place of their user name and of the sum. */
  readonly distinction?: string;
}

/** Somebody who gave, with the sum of it. */
export function ItemUserDonatorWidget({ donator, distinction }: Props): ReactNode {
  const { user, amount } = donator;
  const below = distinction ?? (user && (user.username ? `@${user.username}` : ""));
  return (
    <DonorLink user={user} className="flex w-full items-center gap-3 px-4 py-3 text-left">
      <DonorAvatar {...donator} />
      <span className="min-w-0 grow text-14 text-ink">
        <DonorName {...donator} />
        {below != null && <span className="text-body-small block min-h-[1lh] truncate">{below}</span>}
      </span>
      {distinction === undefined && (
        <b className="shrink-0 self-start text-14 font-semibold text-success-end">{formatNumber(amount)}</b>
      )}
    </DonorLink>
  );
}
