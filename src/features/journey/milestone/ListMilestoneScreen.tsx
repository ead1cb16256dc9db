import type { ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/ic_milestone_empty.svg";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SearchCover } from "../../../widgets/bars/SearchCover.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import { useSearchMode } from "../../../widgets/bars/useSearchMode.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import type { MilestoneFilter } from "../MilestoneClient.ts";
import { MilestoneItem } from "./MilestoneItem.tsx";
import { MilestoneList } from "./MilestoneList.ts";

function Milestones(filter: MilestoneFilter): ReactNode {
  const list = useOwnViewModel(() => new MilestoneList(filter));
  return (
    <PagedListView
      list={list}
      itemSize={460}
      lastWords={<div className="pb-safe" />}
      empty={
        filter.keyword ? <NothingFound /> : <NoDataWidget image={emptyPicture} text={t("post.do-not-have-milestone")} />
      }
    >
      {(milestone) => <MilestoneItem sent={milestone} />}
    </PagedListView>
  );
}

interface Props {
  readonly userId: string;
  /** Only those of one of their campaigns. */
  readonly donateTargetId?: string;
}

/** Somebody's milestones, which can be searched. */
export default function ListMilestoneScreen(theirs: Props): ReactNode {
  const search = useSearchMode();
  const typed = search.keyword?.trim() ?? "";
  const keyword = usePaced(typed);
  return (
    <>
      <MAppBar title={t("post.list-milestone")} enableSearch {...search} />
      <SearchCover found={typed && keyword && <Milestones key={keyword} {...theirs} keyword={keyword} />}>
        <Milestones {...theirs} />
      </SearchCover>
    </>
  );
}
