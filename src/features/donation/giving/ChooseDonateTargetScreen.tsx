import { useCallback, useState, type ReactNode } from "react";
import { matchesSearch } from "../../../core/formats/search.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { donateTargetListProvider } from "../../campaign/CampaignList.ts";
import { DonateTargetListItem } from "../../campaign/cards/DonateTargetListItem.tsx";
import type { DonateTarget } from "../../campaign/records.ts";
import { openDonateCompanion } from "../routes.ts";

/** Where somebody who wants to give to a person picks one of their running campaigns. */
export default function ChooseDonateTargetScreen({ userId }: { readonly userId: string }): ReactNode {
  const route = useRoute();
  const list = useFreshList(donateTargetListProvider({ userId, status: "ON_GOING" }));
  const [keyword, setKeyword] = useState<string>();
  const filter = useCallback(({ name }: DonateTarget) => matchesSearch(name, keyword ?? ""), [keyword]);

  const donate = async ({ id }: DonateTarget) => {
    if (await openDonateCompanion<true>({ userId, donateTargetId: id })) route.close();
  };

  return (
    <>
      <MAppBar title={t("donation.choose-target-to-donate")} />
      <div className="px-4 pt-2.5 pb-4">
        <SearchField
          keyword={keyword}
          onChangeKeyword={setKeyword}
          hintText={t("donation.search-by-target-name")}
          maxLength={100}
        />
      </div>
      <PagedListView
        list={list}
        filter={keyword?.trim() ? filter : undefined}
        itemSize={136}
        lastWords={<div className="h-2 pb-safe" />}
        empty={keyword?.trim() ? <NothingFound /> : <NoDataWidget />}
      >
        {(campaign) => (
          <div className="px-4">
            <DonateTargetListItem data={campaign} onTap={(chosen) => void donate(chosen)} />
          </div>
        )}
      </PagedListView>
    </>
  );
}
