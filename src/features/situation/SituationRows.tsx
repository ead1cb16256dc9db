/*
 * Draws each situation of a paged list as a card. A tap goes to the caller's handler or, without
 * one, opens the detail page; when a choice is given, the cards also show whether they belong to
 * it.
 */
import { useCallback, type ReactNode } from "react";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { ItemSituation } from "./cards/ItemSituation.tsx";
import type { Situation } from "./records.ts";
import { openDetailSituation } from "./routes.ts";
import type { SituationList } from "./SituationList.ts";

interface Props {
  readonly list: SituationList;
  readonly empty: ReactNode;
  /** Scrolls along above the rows. */
  readonly head?: ReactNode;
  /** What a tap chooses among. */
  readonly selected?: readonly Situation[];
  readonly onTap?: (situation: Situation) => void;
}

const open = ({ id }: Situation) => void openDetailSituation({ situationId: id });

/** People in need as they come, page by page: to open, or to choose. */
export function SituationRows({
  list,
  empty,
  head = <div className="h-4 shrink-0" />,
  selected,
  onTap = open,
}: Props): ReactNode {
  // Changes identity only with the choice or the tap handler. Situations are matched by id, so
  // another record of the same one still counts as chosen. Without a choice the result is
  // undefined rather than false, which keeps aria-pressed off the card.
  const drawSituation = useCallback(
    (situation: Situation) => (
      <div className="px-4">
        <ItemSituation data={situation} onTap={onTap} isSelected={selected?.some(({ id }) => id === situation.id)} />
      </div>
    ),
    [selected, onTap],
  );
  return (
    <PagedListView list={list} head={head} itemSize={116} empty={empty} lastWords={<div className="h-4 pb-safe" />}>
      {drawSituation}
    </PagedListView>
  );
}
