import type { ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { isolated } from "../../../core/formats/isolated.ts";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { InlineLink } from "../../../widgets/buttons/InlineLink.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import { useStillThere } from "../../campaign/campaigns.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import type { BankAccountTransaction } from "../../statement/records.ts";
import { openAccountStatement } from "../../statement/routes.ts";
import { getOtherAccountDisplayName } from "../../statement/transactionTexts.ts";
import type { FeedObject } from "../../things/feedObjects.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { descriptionOf } from "./postDescription.ts";

/** When it was published. A journey was there before it was shared. */
function timeOf(object: FeedObject): string | null | undefined {
  if (object.kind === "journey") return object.record.sharedDate ?? object.record.startDate;
  return object.record.createdTime;
}

function TransactionLink({ data, ownerId }: { data: BankAccountTransaction; ownerId: string }): ReactNode {
  const { bankAccountId, transactionTime, transactionAmount, type } = data;
  const text = `${isolated(getOtherAccountDisplayName(data))} ${formatNumber(transactionAmount)} ${t("base.vnd")}`;
  if (!bankAccountId) return <b className="relative font-semibold">{text}</b>;
  const open = () => {
    const isOwner = userLogged()?.id === ownerId;
    void openAccountStatement({ bankAccountId, isOwner, toDate: formatServerDate(transactionTime), type });
  };
  const href = `${settings.web_url}/account-statement?${new URLSearchParams({ bankAccountId }).toString()}`;
  return (
    <InlineLink href={href} onTap={open} className="relative font-semibold">
      {text}
    </InlineLink>
  );
}

interface Props {
  readonly object: FeedObject;
  /** The feed proposes it, which stands in the time's place. */
  readonly isSuggested?: boolean;
  /** The author raises money at the moment: a ring around the photo shows it. */
  readonly donateTargetOnGoing?: boolean;
  /** Stands among the posts of its own campaign, whose name then goes without saying. */
  readonly hideDonateTarget?: boolean;
  /** The page is about nothing else, and goes by what it says. */
  readonly isTitle?: boolean;
}

/** Who published something, what and when. A tap opens the author's page. */
export function PostHeader({ object, isSuggested, donateTargetOnGoing, hideDonateTarget, isTitle }: Props): ReactNode {
  const owner = useAsNow(object.record.owner);
  const ownerId = owner?.id ?? "";
  const linked = useStillThere("donateTarget" in object.record ? object.record.donateTarget : undefined);
  const { text, campaign, transaction } = descriptionOf(object, hideDonateTarget ? undefined : linked);
  const time = timeOf(object);
  const Title = isTitle ? "h1" : "p";
  const ring = donateTargetOnGoing ? { ringWidth: 1.5, gap: 2 } : { gap: 0.5, plainRing: true };
  return (
    <header className="relative flex min-w-0 grow items-start gap-3">
      <CircleUserAvatar photo={owner?.profilePhoto} size={40} {...ring} />
      <div className="min-w-0 grow">
        <Title className="text-body wrap-anywhere">
          {/* The whole header belongs to this link; the others lie above it. */}
          <InlineLink
            href={`${settings.web_url}/user/${encodeURIComponent(ownerId)}`}
            onTap={() => void openUserPage({ userId: ownerId })}
            className="font-bold after:absolute after:inset-0"
          >
            <Name lines={2} verified={owner?.verified}>
              {owner?.fullname}
            </Name>
          </InlineLink>{" "}
          {text}
          {campaign && (
            <>
              {` ${t("base.for-target")} `}
              <InlineLink
                href={`${settings.web_url}/donate-target/${encodeURIComponent(campaign.id)}`}
                onTap={() => void openDonateTargetDetail({ donateTargetId: campaign.id })}
                className="relative font-semibold"
              >
                {isolated(campaign.name ?? "")}
              </InlineLink>
            </>
          )}
          {transaction && (
            <>
              {` ${t("base.with")} `}
              {transaction.type === "CREDIT" ? t("user-page.statement.credit") : t("user-page.statement.debit")}{" "}
              <TransactionLink data={transaction} ownerId={ownerId} />
            </>
          )}
        </Title>
        <p className="text-body-small text-grey">
          {isSuggested ? t("post.suggesting") : time && <TimeAgo time={time} />}
        </p>
      </div>
    </header>
  );
}
