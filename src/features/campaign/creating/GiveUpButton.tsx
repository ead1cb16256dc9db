import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { dropDraft } from "./CampaignDraft.ts";
import { confirmCloseDonatetarget } from "./confirmCloseDonatetarget.tsx";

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
