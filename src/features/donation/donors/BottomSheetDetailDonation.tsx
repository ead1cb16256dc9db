import type { ReactNode } from "react";
import IconDetail from "~icons/tabler/eye";
import IconThanks from "~icons/tabler/message-heart";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { SheetRow } from "../../../widgets/sheets/SheetRow.tsx";
import { openDetailMessage } from "../../message/routes.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { UserDonationWidget } from "../cards/UserDonationWidget.tsx";
import type { UserDonation } from "../records.ts";
import { openDonationDetail } from "../routes.ts";

/** What one can do with a donation; whoever has received it can thank the donor. */
function BottomSheetDetailDonation({ donation }: { donation: UserDonation }): ReactNode {
  const route = useRoute();
  const viewerId = useUserLogged()?.id;
  const { id, user, doneeUser } = donation;
  const canThank = user && viewerId !== undefined && viewerId === doneeUser?.id && viewerId !== user.id;
  const leaveFor = (open: () => void) => () => {
    route.close();
    open();
  };
  return (
    <Sheet name={t("donation.donation-detail")} hasHandle className="pt-6 pb-6">
      <UserDonationWidget donation={donation} isShowTime={false} />
      <hr className="mt-3.5 mb-2 ml-4 border-divider" />
      <div className="px-4">
        {canThank && (
          <SheetRow
            icon={<IconThanks className="text-grey" />}
            title={t("base.send-mess-thanks")}
            subtitle={t("base.send-mess-thanks-content")}
            onTap={leaveFor(() => void openDetailMessage({ userId: user.id }))}
          />
        )}
        <SheetRow
          icon={<IconDetail className="text-grey" />}
          title={t("base.view_detail")}
          subtitle={t("base.view-detail-donation-content")}
          onTap={leaveFor(() => void openDonationDetail({ id }))}
        />
      </div>
    </Sheet>
  );
}

export const showDonationOptions = (donation: UserDonation): void =>
  void navigator.open(<BottomSheetDetailDonation donation={donation} />, { kind: "sheet" });
