/*
 * Draws a picture above a line of text. The default text also serves a caller that passes
 * undefined, as HorizontalSituationsWidget does when it has no emptyText.
 */
import type { ReactNode } from "react";
import picture from "../../../assets/images/empty/empty_list_situation.svg";
import { t } from "../../../core/texts.ts";

/** Stands where people in need would, when there are none. */
export function EmptyListSituationWidget({
  text = t("situation.empty-list-situation"),
}: {
  text?: string | undefined;
}): ReactNode {
  return (
    <div className="rounded-2xl bg-fill px-4 py-5.5 text-center">
      <img src={picture} alt="" width={96} height={72} className="mx-auto" />
      <p className="mt-3.5 text-14 text-grey">{text}</p>
    </div>
  );
}
