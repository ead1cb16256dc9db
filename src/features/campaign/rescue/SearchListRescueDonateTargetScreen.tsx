import { useState, type ReactNode } from "react";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import type { RescueStatus } from "../enumerations.ts";
import { BodyListRescue } from "./BodyListRescue.tsx";
import { RescueList } from "./RescueList.ts";

interface Props {
  /** The one to begin with. The list that one comes from keeps its own. */
  readonly order: RescueStatus;
}

/** Finds some of the campaigns that may be urgent. */
export default function SearchListRescueDonateTargetScreen({ order: first }: Props): ReactNode {
  const [order, setOrder] = useState(first);
  const [keyword, setKeyword] = useState("");
  const list = useOwnViewModel(() => new RescueList(first));
  const type = (typed = "") => {
    setKeyword(typed);
    list.search(typed);
  };
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={type} autofocus />
      <BodyListRescue list={list} isSearch={keyword.trim() !== ""} order={order} onOrder={setOrder} />
    </>
  );
}
