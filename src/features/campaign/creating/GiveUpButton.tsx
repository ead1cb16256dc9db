import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { confirmCloseDonatetarget } from "./confirmCloseDonatetarget.tsx";
import { dropDraft } from "./CampaignDraft.ts";

/** Leaves all steps at once, if their user agrees. */
export function GiveUpButton(): ReactNode {
  const route = useRoute<true>();
  const giveUp = async () => {
    if (!(await confirmCloseDonatetarget())) return;
    dropDraft();
    route.close(true);
  };
  return <CloseButton onTap={() => void giveUp()} />;
}
