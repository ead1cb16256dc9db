import { useId, type ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import { getUserDonationMessage } from "../../statement/transactionTexts.ts";
import type { UserDonation } from "../records.ts";
import { DonorAvatar, DonorLink, DonorName } from "./Donor.tsx";

interface Props {
  readonly donation: UserDonation;
  readonly isShowAvatar?: boolean;
  readonly isShowTime?: boolean;
  readonly isShowTransactionCode?: boolean;
  /** Offers more to do with it. */
  readonly onClickOption?: () => void;
}

/** One donation: how much, from whom, and with which words. */
export function UserDonationWidget({
  donation,
  isShowAvatar = true,
  isShowTime = true,
  isShowTransactionCode = false,
  onClickOption,
}: Props): ReactNode {
  const { user, amount, message, code, updatedTime } = donation;
  const id = useId();
  return (
    <div className="flex items-start">
      <DonorLink user={user} className="flex min-w-0 grow items-center gap-3 px-4 text-left">
        {isShowAvatar && <DonorAvatar {...donation} />}
        <span id={id} className="flex min-w-0 grow flex-col items-start gap-1">
          <span className="flex max-w-full flex-wrap items-center gap-x-1 text-14 text-ink">
            <b className="font-semibold text-success-end">+{formatNumber(amount)}</b> {t("donation.from")}{" "}
            <DonorName {...donation} />
          </span>
          {message && (
            <span className="text-body-small wrap-anywhere text-grey">{getUserDonationMessage(donation)}</span>
          )}
          {isShowTransactionCode && <CodeTag code={code} />}
          {isShowTime && (
            <span className="text-11 text-grey-light">{formatDate(formatServerDate(updatedTime), "HH:mm")}</span>
          )}
        </span>
      </DonorLink>
      {onClickOption && (
        <button
          type="button"
          aria-label={t("post.more")}
          aria-describedby={id}
          onClick={onClickOption}
          className="-mt-2 -ml-4 grid size-10 shrink-0 place-items-center text-grey"
        >
          <IconMore className="size-5" />
        </button>
      )}
    </div>
  );
}

/** What the transfer of a donation was marked with. */
export const CodeTag = ({ code }: { code: string }): ReactNode => (
  <span className="rounded-lg bg-peach px-2 py-0.5 text-12 font-medium wrap-anywhere text-primary-dark">{code}</span>
);
