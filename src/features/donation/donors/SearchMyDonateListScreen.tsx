import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { SearchDonationGuideWidget } from "./SearchDonationGuideWidget.tsx";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";

/** Looks among what the signed-in user has received. */
export default function SearchMyDonateListScreen({ userId }: { userId: string }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={setKeyword} autofocus />
      {keyword ? (
        <UserDonationListWidget key={keyword} receiver={{ userId }} keyword={keyword} isMyDonation />
      ) : (
        <SearchDonationGuideWidget text={t("donation.message-empty-cl-my-list-donation")} />
      )}
    </>
  );
}
