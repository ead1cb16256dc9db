import type { ReactNode } from "react";
import picture from "../../assets/images/popups/cancel_req_companion.svg";
import { isolated } from "../../core/formats/isolated.ts";
import { t } from "../../core/texts.ts";
import { MLinearAppBar } from "../../widgets/bars/MLinearAppBar.tsx";

interface Props {
  /** The user had only asked to accompany the campaign; otherwise they already did. */
  readonly isDeleted: boolean;
  readonly ownerName?: string | undefined;
  readonly donateTargetName?: string | undefined;
  readonly reason?: string | undefined;
}

const Name = ({ children = "" }: { children: string | undefined }) => (
  <b className="font-semibold">{isolated(children)}</b>
);

/** Why a campaign's owner doesn't want the user's company. The texts bring the blanks around the names. */
export default function DetailRequestNotificationScreen(props: Props): ReactNode {
  const { isDeleted, ownerName, donateTargetName, reason } = props;
  return (
    <div className="flex min-h-0 grow flex-col bg-[#f9f3ee]">
      <MLinearAppBar title={isDeleted ? t("s2s.reason_delete_req") : t("s2s.reason_cancel_req")} />
      <div className="flex min-h-0 grow flex-col items-center gap-4 overflow-y-auto px-4 pt-22 pb-safe">
        <img src={picture} alt="" height={150} className="h-[150px]" />
        <p className="text-body text-center text-14 wrap-anywhere text-grey">
          <Name>{ownerName}</Name>
          {isDeleted ? t("s2s.reason_delete_req_msg_1") : t("s2s.reason_cancel_req_msg_1")}
          <Name>{donateTargetName}</Name>
          {isDeleted ? t("s2s.reason_delete_req_msg_2") : t("s2s.reason_cancel_req_msg_2")}
          {reason && <Name>{`"${reason}"`}</Name>}
        </p>
      </div>
    </div>
  );
}
