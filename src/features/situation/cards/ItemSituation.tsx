/*
 * Draws a situation as a card, preferring the record in the shared store to the one passed in. The
 * handlers shape it: onTap turns the card into a button, and onRemove lays a second button over
 * its corner. Both are called with the very record that is drawn. The marks for new and expired
 * situations follow from the times in that record.
 */
import type { ReactNode } from "react";
import IconRemove from "~icons/tabler/circle-x-filled";
import IconPlace from "~icons/tabler/map-pin-filled";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { EdgeTag } from "../../campaign/cards/StatusTag.tsx";
import type { Situation } from "../records.ts";
import { situations } from "../situations.ts";
import { isExpired, isNewSituation } from "../situationTimes.ts";
import { CategorySituationWidget } from "./CategorySituationWidget.tsx";

interface Props {
  readonly data: Situation;
  readonly onTap?: ((situation: Situation) => void) | undefined;
  /** Offers to take it out of a choice. */
  readonly onRemove?: ((situation: Situation) => void) | undefined;
  /** Among several to choose from: whether it is chosen. */
  readonly isSelected?: boolean | undefined;
  /** Says so when its time is over. */
  readonly showExpired?: boolean;
}

/** Somebody in need as a row of a list. */
export function ItemSituation({ data, onTap, onRemove, isSelected, showExpired = false }: Props): ReactNode {
  // The caller's copy may be older than the store's, and serves only when the store gives nothing.
  const situation = useRecord(situations, data) ?? data;
  const { humanityName, thumbnail, address, categoryName } = situation;
  // Without a tap handler the card is a plain div, which takes no focus and isn't announced as a
  // button.
  const Card = onTap ? "button" : "div";
  // The remove button is a sibling of the card, since buttons can't be nested, and the text gets
  // extra padding on the right to stay clear of it. The tag for a new situation ignores the
  // pointer, so a tap on it reaches the card below. The expiry line needs both showExpired and a
  // situation whose time is over.
  return (
    <div className="relative pb-3">
      <Card
        {...(onTap && { type: "button", onClick: () => onTap(situation), "aria-pressed": isSelected })}
        className={`flex w-full gap-3 rounded-2xl p-3 text-left ${onTap ? "active:brightness-95" : ""} ${isSelected ? "bg-peach/50" : "bg-fill"}`}
      >
        <Picture photo={thumbnail} width={80} height={80} className="size-20 shrink-0 rounded-lg bg-divider" />
        <span className={`flex min-w-0 grow flex-col items-start gap-1 ${onRemove ? "pr-8" : ""}`}>
          <span className="text-display-small">
            <Name lines={2}>{humanityName}</Name>
          </span>
          {address && (
            <span className="flex max-w-full items-center gap-1 text-12 text-grey">
              <IconPlace className="size-3.5 shrink-0" />
              <span className="truncate">{address}</span>
            </span>
          )}
          {categoryName && <CategorySituationWidget text={categoryName} />}
        </span>
      </Card>
      {isNewSituation(situation) && (
        <span className="pointer-events-none absolute top-5 left-0 flex">
          <EdgeTag text={t("situation.new")} />
        </span>
      )}
      {onRemove && (
        <button
          type="button"
          aria-label={t("situation.remove-selected", humanityName ?? "")}
          onClick={() => onRemove(situation)}
          className="thumb absolute top-1 right-1 text-required"
        >
          <IconRemove className="size-5" />
        </button>
      )}
      {showExpired && isExpired(situation) && (
        <p className="px-3 pt-1 text-12 text-required">{t("situation.expired-situation")}</p>
      )}
    </div>
  );
}
