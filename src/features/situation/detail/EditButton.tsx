import type { ReactNode } from "react";
import IconEdit from "~icons/tabler/edit";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { showGeneralDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { detailSituation, useRunningCampaigns } from "../detailSituation.ts";
import { openAddSituation } from "../routes.ts";
import type { KnownSituation } from "../situations.ts";

/** For the one who has reported it. Those who gave to a running campaign gave for what the report said then. */
export function EditButton({ situation }: { situation: KnownSituation }): ReactNode {
  const funded = useRunningCampaigns(situation).filter(({ actualAmount }) => (actualAmount ?? 0) > 0);
  const loaded = useViewModel(detailSituation(situation.id));
  // What is known from before may lack a campaign that helps by now.
  const hasArrived = useViewState(loaded, (state) => state.hasArrived);
  if (!hasArrived) return null;

  const edit = () => {
    if (funded.length === 0) {
      void openAddSituation({ situationId: situation.id });
      return;
    }
    showGeneralDialog({
      newStyle: true,
      title: t("situation.cant-edit-situation"),
      message: t("situation.message-cant-edit-situation", funded.length),
      okText: t("base.agree"),
    });
  };
  return (
    <button type="button" aria-label={t("base.edit")} onClick={edit} className="thumb mr-4">
      <IconEdit className="size-5" />
    </button>
  );
}
