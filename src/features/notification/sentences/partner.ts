import { formatNumber } from "../../../core/formats/numbers.ts";
import { t } from "../../../core/texts.ts";
import type { UserNotification } from "../records.ts";
import { marked, type Piece } from "./pieces.ts";

type Sentence = (told: UserNotification) => readonly Piece[];

const order =
  (words: () => string): Sentence =>
  ({ zivu2ZirizOrder: bought }) => [
    { text: "Zirevavarud" },
    ` ${t("s2s.order").toLowerCase()} `,
    { text: `#${bought?.orderId ?? ""}` },
    ` ${t("s2s.value-2")} ${formatNumber(bought?.value)} ${t("base.vnđ")} `,
    words(),
  ];

const amount = ({ notificationAT: paid }: UserNotification) => ({
  text: `${formatNumber(paid?.orderAmount)} ${t("base.vnđ")}`,
});
const code = ({ notificationAT: paid }: UserNotification) => marked(paid?.orderCode);
const campaign = ({ notificationAT: paid }: UserNotification) => marked(paid?.campaignName);
const organization = ({ notificationAT: paid }: UserNotification) => marked(paid?.organizationName);

const at = (told: UserNotification): Piece[] => [` ${t("donation.at")} `, campaign(told), " "];

/** What is told of orders in the partner's shop, and of what they earned. */
export const PARTNER: Readonly<Record<string, Sentence>> = {
  NEW_TRANSACTION_AT: order(() => t("s2s.new-transaction")),
  APPROVED_TRANSACTION_AT: order(() => t("s2s.approved-transaction")),
  REJECTED_TRANSACTION_AT: order(() => t("s2s.rejected-transaction")),
  AT_TRANSACTION_PENDING: (told) => [`${t("s2s.order")} `, code(told), ...at(told), t("s2s.AT_TRANSACTION_PENDING")],
  AT_TRANSACTION_CASHBACK: (told) => [
    `${t("s2s.order")} `,
    code(told),
    ...at(told),
    `${t("s2s.AT_TRANSACTION_CASHBACK")} `,
    amount(told),
    ".",
  ],
  AT_TRANSACTION_REJECTED: (told) => [
    `${t("s2s.order")} `,
    code(told),
    ` ${t("s2s.value-2")} `,
    amount(told),
    ...at(told),
    t("s2s.AT_TRANSACTION_REJECTED"),
  ],
  AT_DONATE_SUCCESS: (told) => [
    `${t("s2s.AT_DONATE_SUCCESS")} `,
    amount(told),
    ` ${t("s2s.for-org")} `,
    organization(told),
    ".",
  ],
  AT_DONATE_REJECTED: (told) => [`${t("s2s.AT_DONATE_REJECTED")} `, organization(told), ` ${t("s2s.failure-donate")}`],
};
