import type { ReactNode } from "react";
import { openDonateTargetDetail } from "../../src/features/campaign/routes.ts";

export default function NewCampaign(): ReactNode {
  return (
    <button type="button" onClick={() => void openDonateTargetDetail({ donateTargetId: "c1", popUp: true })}>
      created
    </button>
  );
}
