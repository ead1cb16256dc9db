import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../../widgets/bars/TabPages.tsx";
import { openSearchDonateTargetUserDonateList, openSearchUserDonateList } from "../routes.ts";
import type { Receiver } from "./receiver.ts";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";
import { UserDonatorListWidget } from "./UserDonatorListWidget.tsx";

/** What a campaign or somebody has received and, on another tab, from whom. */
export default function UserDonateListScreen(receiver: Receiver): ReactNode {
  const [initialIndex, setTapped] = useState(0);
  const search = () =>
    void ("userId" in receiver
      ? openSearchUserDonateList({ ...receiver, initialIndex })
      : openSearchDonateTargetUserDonateList({ ...receiver, initialIndex }));
  return (
    <>
      <MAppBar title={t("donation.list-donation")} enableSearch onSearchTap={search} />
      <TabPages titles={[t("donation.list-donate"), t("donation.list-donator")]} onTap={setTapped}>
        <UserDonationListWidget receiver={receiver} />
        <UserDonatorListWidget receiver={receiver} />
      </TabPages>
    </>
  );
}
