/*
 * Lets somebody choose situations from a searchable list, in one of two ways. Without a campaign
 * id, the choice goes back through the route to whoever opened the page. With one, the campaign is
 * loaded first, those it helps are the starting point, and the choice is saved to it. One
 * SituationSelection stands behind the rows, the strip above them and the sheet of all chosen, so
 * a change made in one shows in the others.
 */
import type { ReactNode } from "react";
import noAddressPicture from "../../../assets/images/empty/empty_list_address.svg";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { useRecords } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { showSuccessMessage, showToastErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { whenGone } from "../../things/gone.ts";
import { objectToEdit } from "../../things/loadedObject.ts";
import { HorizontalSituationsWidget } from "../cards/HorizontalSituationsWidget.tsx";
import { loadSituation } from "../detailSituation.ts";
import type { Situation } from "../records.ts";
import { openSelectedListSituation } from "../routes.ts";
import { SituationClient } from "../SituationClient.ts";
import { SituationList } from "../SituationList.ts";
import { SituationRows } from "../SituationRows.tsx";
import { leaveWithoutHelp, situations } from "../situations.ts";
import { SituationSearchField } from "../SituationSearchField.tsx";
import { isExpired } from "../situationTimes.ts";
import { showAllSelected } from "./BottomSheetShowAllSelectedItem.tsx";
import { SituationSelection } from "./SituationSelection.ts";
import { whenChosenGone } from "./whenChosenGone.ts";

interface Props {
  /** What is chosen already, for a form that keeps the choice itself. */
  readonly selectedSituations?: readonly Situation[];
  /** The campaign whose choice is changed. */
  readonly donateTargetId?: string;
  /** What its owner had chosen by when they had to leave. */
  readonly begun?: readonly Situation[];
}

/**
 * Only situations whose time isn't over are asked for. One that was chosen earlier can still have
 * run out by the time of saving, so save checks again.
 */
const inTime = (keyword: string) => SituationClient.getSituations({ keyword }, ["UNEXPIRED"]);

function Choice({ selectedSituations = [], donateTargetId, begun }: Props): ReactNode {
  const route = useRoute<readonly Situation[]>();
  const list = useOwnViewModel(() => new SituationList(inTime));
  // What is given stays the baseline even when begun supplies the current choice. A choice taken
  // up again therefore counts as touched, and saving measures its changes against the baseline.
  const selection = useOwnViewModel(() => new SituationSelection(selectedSituations, begun));
  // The selection keeps the records as they were when chosen; this brings in what the store knows
  // of them. It is what is shown, checked and handed back, while isTouched looks at the
  // selection's own array.
  const selected = useRecords(
    situations,
    useViewState(selection, (state) => state.selected),
  );
  const isTyping = useIsKeyboardOpen(); // which leaves room for the list alone
  const showAll = () => showAllSelected(selection);

  // Asks only when a campaign's choice was touched. Choosing somebody and taking them out again
  // still asks, because touching is judged by the identity of the array, not by its content.
  useMayLeave(
    () =>
      !donateTargetId ||
      !selection.isTouched ||
      confirmCloseDialog({
        title: t("donation.confirm-quit-edit-spending-title"),
        message: t("situation.confirm-quit-save-situation-message"),
        okText: t("base.quit"),
      }),
  );

  // Reopens this page for the same campaign, with the choice made so far as begun. A form's choice
  // or an untouched one gives nothing to go on with.
  useGoesOnAfterLogin(() =>
    donateTargetId && selection.isTouched
      ? () => openSelectedListSituation({ donateTargetId, begun: selection.state.selected })
      : undefined,
  );

  // Completes missing end dates, stops if anybody's time is over, sends the choice, then brings
  // the stored records up to date and closes. When attempt yields nothing, the page stays open and
  // the stored records are left alone.
  const save = async (campaignId: string) => {
    const failed = t("donation.update-donate-target-failure");
    const ids = selected.map(({ id }) => id);
    // Must be read before keepChanged puts the saved campaign in the store, or those who were
    // taken out could no longer be found.
    const before = campaigns.get(campaignId)?.circumstances ?? [];
    const refusals = {
      ...whenGone({ kind: "donateTarget", record: { id: campaignId } }),
      ...whenChosenGone(selected),
    };
    // Runs inside attempt, so that loading and checking are covered by the same handling as the
    // saving itself.
    const saveInTime = async () => {
      // The campaign has named those that it helps, which needn't tell how long help is sought for them.
      const short = selected.filter(({ id, endDate }) => !endDate && !situations.isWhole(id));
      // Waits for all of them, and a load that fails stops neither the others nor the save.
      await Promise.allSettled(short.map(({ id }) => loadSituation(id)));
      // `selected` dates from before the loads, so the store is asked first. One person is enough
      // to hold everything back: with three chosen and one expired, nothing is sent.
      const isLate = selected.some((situation) => isExpired(situations.get(situation.id) ?? situation));
      return isLate ? "late" : selection.saveFor(campaignId);
    };
    const saved = await attempt(saveInTime, refusals, failed);
    if (!saved) return;
    if (saved === "late") {
      // Set before the sheet opens, so that the rows in the way are marked from the start. The
      // sheet opens only while this page is on top, as it would otherwise cover whatever came
      // after.
      selection.markExpired();
      if (navigator.topPage === route) showAll();
      else showToastErrorMessage(failed); // they have gone on to something else
      return;
    }
    campaigns.keepChanged(saved);
    // If A and B were helped before and B and C are chosen now, only A is told to do without this
    // campaign.
    for (const { id } of before) if (!ids.includes(id)) leaveWithoutHelp(id, campaignId);
    showSuccessMessage(t("donation.update-donate-target-success"));
    route.close();
  };

  // Done asks waitsAgain first when there is a campaign, so a save that is taken up again isn't
  // started twice; otherwise it closes with the choice, even an empty one. An empty list says that
  // nothing was found if there is a keyword, and that there is no data if not.
  return (
    <>
      <MAppBar
        title={t("situation.select-situation")}
        actions={
          <button
            type="button"
            onClick={() => (donateTargetId ? waitsAgain() || void save(donateTargetId) : route.close(selected))}
            className="text-title-small min-h-10 px-4"
          >
            {t("base.done")}
          </button>
        }
      />
      <SituationSearchField list={list} />
      <SituationRows
        list={list}
        selected={selected}
        onTap={selection.toggle}
        empty={list.keyword ? <NothingFound image={noAddressPicture} /> : <NoDataWidget image={noAddressPicture} />}
        head={
          <div className="shrink-0 px-4">
            <section hidden={isTyping}>
              <SectionHeading
                title={t("situation.list-selected-situation")}
                count={selected.length}
                link={selected.length > 0 ? t("base.show-all") : undefined}
                onTap={showAll}
              />
              <HorizontalSituationsWidget
                situations={selected}
                showEmpty
                emptyText={t("situation.empty-list-selected-situation")}
                onSeeAll={showAll}
              />
            </section>
            <SectionHeading title={t("situation.list-situation")} />
          </div>
        }
      />
    </>
  );
}

/** Those whom a campaign helps, to choose among all whose time isn't over. */
export default function SelectedListSituationScreen(props: Props): ReactNode {
  const { donateTargetId } = props;
  // A form's choice needs no loading and can be shown at once.
  if (donateTargetId === undefined) return <Choice {...props} />;
  // Choice is mounted only when the campaign is there, because the selection takes its baseline on
  // creation. Coming after the spread, the campaign's circumstances win over any
  // selectedSituations in the props, while begun passes through.
  return (
    <ToEdit title={t("situation.select-situation")} load={() => objectToEdit("donateTarget", donateTargetId)}>
      {({ circumstances }) => <Choice {...props} selectedSituations={circumstances ?? []} />}
    </ToEdit>
  );
}
