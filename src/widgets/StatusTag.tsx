import type { ReactNode } from "react";
import { t } from "../core/texts.ts";

interface StatusTagProps {
  /** A campaign's status, as the server writes it. */
  readonly status?: string | null | undefined;
  /** Shown instead of the status. */
  readonly text?: string | null | undefined;
}

function lookOf(status: string | null | undefined): { text: string; color: string } {
  switch (status) {
    case "ON_GOING":
      return { text: t("base.on-going"), color: "bg-tag" };
    case "DRAFT":
      return { text: t("base.draft"), color: "bg-grey-light" };
    case "PAUSE":
      return { text: t("base.pause"), color: "bg-required" };
    case "COMPLETED":
      return { text: t("base.no-time-left"), color: "bg-success" };
    default:
      return { text: "", color: "bg-tag" };
  }
}

/** A small flag at the left edge of a campaign's picture. */
export function StatusTag({ status, text }: StatusTagProps): ReactNode {
  const look = text ? { text, color: "bg-tag" } : lookOf(status);
  return (
    <span
      className={`inline-flex h-5 items-center rounded-r-sm px-1 text-10 whitespace-nowrap text-white ${look.color}`}
    >
      {look.text}
    </span>
  );
}
