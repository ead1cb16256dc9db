/*
 * Lists a whole selection in a tall sheet, where people can be taken out singly or all at once.
 * The sheet holds no copy: it reads and changes the SituationSelection it was given, so the page
 * that opened it changes along and closing has nothing to hand back.
 */
import type { ReactNode } from "react";
import noSituationPicture from "../../../assets/images/empty/empty_list_situation.svg";
import { formatNumber } from "../../../core/formats/numbers.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { ListSituationWidget } from "../cards/ListSituationWidget.tsx";
import type { SituationSelection } from "./SituationSelection.ts";

function BottomSheetShowAllSelectedItem({ selection }: { selection: SituationSelection }): ReactNode {
  const route = useRoute();
  // Follows the selection's state, so the count and the rows also change when somebody drops out
  // because they are gone.
  const { selected, showExpired } = useViewState(selection, (state) => state);
  const title = t("situation.list-selected-situation");
  // The selection's clear and toggle are arrow fields and keep their `this` when passed on bare.
  // Every row here is already chosen, so toggle can only take it out. Neither changes anything
  // when waitsAgain answers true. An emptied selection leaves the sheet open with the notice in
  // it.
  return (
    <Sheet name={title} isTall>
      <header className="flex shrink-0 items-center gap-4 px-4 pt-4 pb-2">
        <CloseButton onTap={() => route.close()} />
        <h2 className="text-display-large grow text-16">
          {title} <span className="text-primary">({formatNumber(selected.length)})</span>
        </h2>
        <button type="button" onClick={selection.clear} className="text-title-small thumb shrink-0">
          {t("base.unselect")}
        </button>
      </header>
      <div className="min-h-0 grow overflow-y-auto px-4 pt-2 pb-safe">
        <ListSituationWidget
          situations={selected}
          onRemove={selection.toggle}
          showExpired={showExpired}
          empty={<NoDataWidget image={noSituationPicture} text={t("situation.empty-list-selected-situation")} />}
        />
      </div>
    </Sheet>
  );
}

/** Shows all that is chosen, to take some of it back. */
export function showAllSelected(selection: SituationSelection): void {
  navigator.open(<BottomSheetShowAllSelectedItem selection={selection} />, { kind: "sheet" });
}
