import { useState, type ReactNode } from "react";
import IconFilter from "~icons/tabler/bookmarks";
import emptyPicture from "../../../assets/images/save_activity.svg";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { showActionSheet } from "../../../widgets/sheets/ActionSheet.tsx";
import { SavedList, type Filter } from "./SavedList.ts";
import { SavedRow } from "./SavedRow.tsx";

const ALL: Filter = { type: "", label: "saved-activity.all" };

const FILTERS: readonly Filter[] = [
  ALL,
  { type: "BACKGROUND", label: "saved-activity.background-color" },
  { type: "MEDIA", subType: "PHOTO", label: "saved-activity.image" },
  { type: "MEDIA", subType: "VIDEO", label: "saved-activity.video" },
  { type: "LINK", label: "saved-activity.link" },
  { type: "DONATE_TARGET", label: "saved-activity.target" },
  { type: "EVENT", label: "saved-activity.event" },
  { type: "MILESTONE", label: "saved-activity.milestones" },
];

/** Everything that the signed-in user has saved. */
export default function SavedActivity(): ReactNode {
  const [chosen, setChosen] = useState<Filter>();
  const filter = chosen ?? ALL;
  const list = useOwnViewModel(() => new SavedList(ALL));
  const hasSomething = useViewState(list, ({ items }) => items && items.length > 0);
  const isFiltered = filter !== ALL;
  // Once somebody has used it, the button also stays while the list loads, and when that fails.
  const canFilter = isFiltered || (hasSomething ?? chosen !== undefined);

  const chooseFilter = () =>
    showActionSheet({
      closeText: t("base.close"),
      actions: FILTERS.map((each) => ({
        label: t(each.label),
        run: () => {
          setChosen(each);
          list.narrow(each);
        },
      })),
    });

  return (
    <>
      <MAppBar
        title={t("saved-activity.saved-activity")}
        actions={
          canFilter && (
            <button
              type="button"
              onClick={chooseFilter}
              className="flex min-h-10 items-center gap-1.5 px-4 text-14 text-primary"
            >
              <IconFilter className="size-5" />
              {t(filter.label)}
            </button>
          )
        }
      />
      <PagedListView
        list={list}
        itemSize={112}
        empty={
          isFiltered ? <NothingFound /> : <NoDataWidget image={emptyPicture} text={t("saved-activity.no-one-block")} />
        }
      >
        {(item) => <SavedRow item={item} />}
      </PagedListView>
    </>
  );
}
