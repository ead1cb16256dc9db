import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { openSearchMyDonateList } from "../routes.ts";
import { UserDonationListWidget } from "./UserDonationListWidget.tsx";

/** What the signed-in user has received. */
export default function MyDonateListScreen({ userId }: { userId: string }): ReactNode {
  return (
    <>
      <MAppBar
        title={t("donation.list-donation")}
        enableSearch
        onSearchTap={() => void openSearchMyDonateList({ userId })}
      />
      <UserDonationListWidget receiver={{ userId }} isMyDonation />
    </>
  );
}
