import type { Campaign } from "./data/campaigns.ts";
import type { Line } from "./data/statements.ts";
import { findLine } from "./money/statements.ts";
import { refuse, user, type Call } from "./server.ts";
import { named } from "./things.ts";

/** What people can say that their post or milestone belongs to. */
interface Attached {
  readonly campaign: Campaign | null;
  readonly transaction: Line | null;
}

interface Sent {
  readonly donateTargetId?: string | null | undefined;
  readonly bankAccountTransactionId?: string | null | undefined;
}

/** Finds the one campaign and the one line of the statement that were named, both of who names them. */
export function attached(call: Call, { donateTargetId, bankAccountTransactionId }: Sent): Attached {
  const me = user(call);
  const campaign = donateTargetId ? named(call, "donate-target", donateTargetId) : null;
  if (campaign && campaign.owner !== me) refuse("invalid-donate-target-id");
  const transaction = bankAccountTransactionId
    ? (findLine(call.var.world, me, bankAccountTransactionId) ?? refuse("invalid-transaction-id"))
    : null;
  return { campaign, transaction };
}
