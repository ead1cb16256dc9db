import { useEffect, useMemo, useState, type ReactNode } from "react";
import picture from "../../../assets/images/start_raisefunding.svg";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { donateTargetListProvider } from "../CampaignList.ts";
import type { DonateTargetStatus } from "../enumerations.ts";
import { openCreateDonateTarget } from "../routes.ts";
import { DonateTargetTabSortByStatus } from "./DonateTargetTabSortByStatus.tsx";

const TABS: readonly (readonly [title: string, status: DonateTargetStatus | undefined])[] = [
  ["base.all", undefined],
  ["base.on-going", "ON_GOING"],
  ["base.pause", "PAUSE"],
  ["base.no-time-left", "COMPLETED"],
];

/** An invitation to begin another campaign. */
function StartPart(): ReactNode {
  return (
    <div className="relative mx-4 shrink-0 overflow-hidden rounded-2xl">
      <img src={picture} alt="" width={358} height={131} className="h-32.75 w-full object-cover object-right" />
      <div className="absolute bottom-4 left-4 min-w-35">
        <PrimaryButton
          text={t("target-management.start-raisefunding")}
          onPressed={() => void openCreateDonateTarget()}
        />
      </div>
    </div>
  );
}

/** The signed-in user's own campaigns by their status, to find, open and edit. */
export default function TargetManagementScreen({ userId }: { userId: string }): ReactNode {
  const [keyword, setKeyword] = useState<string>();
  const lists = useMemo(
    () => TABS.map(([, status]) => donateTargetListProvider(status ? { userId, status } : { userId })),
    [userId],
  );
  // Who comes back to a tab finds what was there, while it is loaded anew.
  useEffect(() => {
    const endings = lists.map((list) => list.hold());
    return () => {
      for (const end of endings) end();
    };
  }, [lists]);

  return (
    <>
      <MAppBar title={t("target-management.title")} />
      <StartPart />
      <div className="shrink-0 px-4 py-4">
        <SearchField
          keyword={keyword}
          onChangeKeyword={setKeyword}
          hintText={t("target-management.find-by-name")}
          maxLength={100}
        />
      </div>
      <TabPages titles={TABS.map(([title]) => t(title))} isScrollable keepsPages={false}>
        {lists.map((list, index) => (
          <DonateTargetTabSortByStatus key={index} campaigns={list} keyword={keyword?.trim() ?? ""} />
        ))}
      </TabPages>
    </>
  );
}
