import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { toDonateTargetEnumType, type DonateTargetStatus } from "../enumerations.ts";

interface EdgeTagProps {
  readonly text: string;
  /** A class for its ground. */
  readonly color?: string;
}

/** A small flag at the left edge of a campaign's picture. */
export function EdgeTag({ text, color = "bg-tag" }: EdgeTagProps): ReactNode {
  return (
    <span className={`inline-flex h-5 items-center rounded-r-sm px-1 text-10 whitespace-nowrap text-white ${color}`}>
      {text}
    </span>
  );
}

const LOOKS: Partial<Record<DonateTargetStatus, { text: string; color: string }>> = {
  ON_GOING: { text: "base.on-going", color: "bg-tag" },
  DRAFT: { text: "base.draft", color: "bg-grey-light" },
  PAUSE: { text: "base.pause", color: "bg-required" },
  COMPLETED: { text: "base.no-time-left", color: "bg-success" },
};

/** The same with the state of one's own campaign. */
export function StatusTag({ status }: { status: string }): ReactNode {
  const look = LOOKS[toDonateTargetEnumType(status) ?? "UNAVAILABLE"];
  return look && <EdgeTag text={t(look.text)} color={look.color} />;
}
