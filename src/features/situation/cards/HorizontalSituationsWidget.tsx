/*
 * Shows the first few situations as tiles in a row, each opening its detail page, and ends with a
 * card for seeing all once there are enough. With no situations it gives way to the empty notice
 * or to nothing, as showEmpty says.
 */
import type { ReactNode } from "react";
import IconAll from "~icons/tabler/layout-grid";
import IconPlace from "~icons/tabler/map-pin-filled";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import type { Situation } from "../records.ts";
import { openDetailSituation } from "../routes.ts";
import { EmptyListSituationWidget } from "./EmptyListSituationWidget.tsx";

/** From so many on, a last card leads to all of them. */
const MOST_SHOWN = 5;

/**
 * Shared by the tiles and the last card so that they look alike; each adds its own padding.
 */
const CARD = "shrink-0 rounded-2xl bg-fill text-12 active:brightness-95";

/**
 * Name and address have a fixed width, so a long one is cut off instead of widening its tile. The
 * pin is left out when there is no address.
 */
function SituationTile({ situation }: { situation: Situation }): ReactNode {
  const { thumbnail, humanityName, address } = situation;
  return (
    <button
      type="button"
      onClick={() => void openDetailSituation({ situationId: situation.id })}
      className={`${CARD} p-3`}
    >
      <Picture photo={thumbnail} width={56} height={56} loading="lazy" className="mx-auto rounded-lg bg-divider" />
      <span className="mt-2 block w-25.5 truncate font-semibold text-ink">{humanityName}</span>
      <span className="mt-1 flex w-25.5 items-center gap-1 text-10 text-grey">
        {address && <IconPlace className="size-3 shrink-0" />}
        <span className="truncate">{address}</span>
      </span>
    </button>
  );
}

interface Props {
  readonly situations: readonly Situation[];
  /** Says so when there are none. */
  readonly showEmpty?: boolean;
  readonly emptyText?: string | undefined;
  readonly onSeeAll: () => void;
}

/** People and places in need, in a row. */
export function HorizontalSituationsWidget({ situations, showEmpty = false, emptyText, onSeeAll }: Props): ReactNode {
  if (situations.length === 0) return showEmpty ? <EmptyListSituationWidget text={emptyText} /> : null;
  // With 4 situations there are 4 tiles and no last card, with 5 there are 5 tiles and the card,
  // with 8 the first 5 and the card. The index stands in as key for a situation without an id.
  return (
    <PushRow className="-mx-4 gap-2 px-4">
      {situations.slice(0, MOST_SHOWN).map((situation, index) => (
        <SituationTile key={situation.id ?? index} situation={situation} />
      ))}
      {situations.length >= MOST_SHOWN && (
        <button type="button" onClick={onSeeAll} className={`${CARD} px-8 font-semibold text-ink`}>
          <IconAll className="mx-auto mb-2 size-6 text-primary" />
          <span className="block w-15">{t("situation.see-all-situation")}</span>
        </button>
      )}
    </PushRow>
  );
}
