import { useState, type ReactNode } from "react";
import { Debouncer } from "../../../core/timing/pace.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { SearchDonationGuideWidget } from "./SearchDonationGuideWidget.tsx";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";

/** Looks among what the signed-in user has received. */
export default function SearchMyDonateListScreen({ userId }: { userId: string }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  /** What was typed last before the user stopped for a moment. */
  const [typed, setTyped] = useState<string>();
  const [debouncer] = useState(() => new Debouncer());
  const search = (text: string | undefined) => {
    setKeyword(text);
    debouncer.run(() => setTyped(text));
  };
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={search} autofocus />
      {keyword ? (
        <UserDonationListWidget key={typed || keyword} receiver={{ userId }} keyword={typed || keyword} isMyDonation />
      ) : (
        <SearchDonationGuideWidget text={t("donation.message-empty-cl-my-list-donation")} />
      )}
    </>
  );
}
