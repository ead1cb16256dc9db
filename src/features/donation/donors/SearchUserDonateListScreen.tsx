import { useState, type ReactNode } from "react";
import { Broadcast } from "../../../core/state/Broadcast.ts";
import { t } from "../../../core/texts.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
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
  const [keyword, setKeyword] = useState<string>();
  /** The same once the user has stopped typing: there are far more donations than donors. */
  const [typed, setTyped] = useState<string>();
  const [debouncer] = useState(() => new Debouncer());
  const [again] = useState(() => new Broadcast<void>());
  const search = (text: string | undefined) => {
    setKeyword(text);
    debouncer.run(() => setTyped(text));
  };
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={search} autofocus />
      <TabPages
        titles={[t("donation.list-donate"), t("donation.list-donator")]}
        initial={initialIndex}
        onTap={() => again.broadcast()}
      >
        {typed ? (
          <UserDonationListWidget key={typed} receiver={receiver} again={again} keyword={typed} />
        ) : (
          <SearchDonationGuideWidget />
        )}
        {keyword ? (
          <UserDonatorListWidget key={keyword} receiver={receiver} again={again} keyword={keyword} />
        ) : (
          <SearchDonationGuideWidget />
        )}
      </TabPages>
    </>
  );
}
