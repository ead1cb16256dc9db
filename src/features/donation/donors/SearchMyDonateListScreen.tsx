import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Debouncer } from "../../../core/timing/pace.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { SearchDonationGuideWidget } from "./SearchDonationGuideWidget.tsx";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";

/** Looks among what the signed-in user has received. */
export default function SearchMyDonateListScreen({ userId }: { userId: string }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  /** The same, but for all after its first letter only once the user has stopped typing. */
  const [wanted, setWanted] = useState<string>();
  const [debouncer] = useState(() => new Debouncer());
  const search = (text: string | undefined) => {
    setKeyword(text);
    debouncer.stop();
    const name = text?.trim();
    if (keyword && name) debouncer.run(() => setWanted(name));
    else setWanted(name);
  };
  return (
    <>
      <SearchAppBar keyword={keyword} onChangeKeyword={search} autofocus />
      {wanted ? (
        <UserDonationListWidget key={wanted} receiver={{ userId }} keyword={wanted} isMyDonation />
      ) : (
        <SearchDonationGuideWidget text={t("donation.message-empty-cl-my-list-donation")} />
      )}
    </>
  );
}
