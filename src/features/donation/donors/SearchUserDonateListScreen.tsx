import { useState, type ReactNode } from "react";
import { Broadcast } from "../../../core/state/Broadcast.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { usePaced } from "../../../widgets/bars/usePaced.ts";
import type { Receiver } from "./receiver.ts";
import { SearchDonationGuideWidget } from "./SearchDonationGuideWidget.tsx";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";
import { UserDonatorListWidget } from "./UserDonatorListWidget.tsx";

type Props = Receiver & {
  /** The tab that shows first. */
  readonly initialIndex: number;
};

/** Looks for donations and donors by name. */
export default function SearchUserDonateListScreen({ initialIndex, ...receiver }: Props): ReactNode {
  const [keyword = "", setKeyword] = useState<string>();
  const name = keyword.trim();
  /** There are far more donations than donors. */
  const paced = usePaced(name);
  /** A tap on a tab brings a campaign's lists up to date. Those of a person stay as they were. */
  const [again] = useState(() => new Broadcast<void>());
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={setKeyword} autofocus />
      <TabPages
        titles={[t("donation.list-donate"), t("donation.list-donator")]}
        initial={initialIndex}
        onTap={() => "donateTargetId" in receiver && again.broadcast()}
      >
        {paced ? (
          <UserDonationListWidget key={paced} receiver={receiver} again={again} keyword={paced} />
        ) : (
          <SearchDonationGuideWidget />
        )}
        {name ? (
          <UserDonatorListWidget key={name} receiver={receiver} again={again} keyword={name} />
        ) : (
          <SearchDonationGuideWidget />
        )}
      </TabPages>
    </>
  );
}
