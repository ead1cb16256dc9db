import { useState, type ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { openCommentScreen } from "../../comment/routes.ts";
import { ItemSituationBottomSheet } from "../../situation/cards/ItemSituationBottomSheet.tsx";
import type { Situation } from "../../situation/records.ts";
import { openDetailSituation } from "../../situation/routes.ts";
import { situations } from "../../situation/situations.ts";
import { situationMarker } from "../LocationMarker.ts";
import { openSituationDirection } from "../routes.ts";

function BottomSheetDetailSituation({ situation }: { situation: Situation }): ReactNode {
  const route = useRoute();
  const [showComments, setShowComments] = useState(false);
  const { id, humanityName, title, countComment } = useRecord(situations, situation) ?? situation;
  const leaveFor = (open: () => Promise<void>) => () => {
    route.close();
    void open();
  };
  return (
    <Sheet
      name={title ?? humanityName ?? t("situation.detail-situation")}
      hasHandle
      canPull={!showComments}
      className="gap-3 px-4 pt-4 pb-3"
    >
      <ItemSituationBottomSheet data={situation} showDescription />
      {showComments ? (
        <div className="-mx-4 flex h-[60dvh] min-h-0 flex-col [&_header]:pt-0">
          {openCommentScreen.element({ type: "SITUATION", id, isReadOnly: true })}
        </div>
      ) : (
        !!countComment && (
          <button type="button" onClick={() => setShowComments(true)} className="text-title-small min-h-10">
            {t("comment.see-comment", countComment)}
          </button>
        )
      )}
      <ButtonRow>
        <SecondaryButton
          text={t("base.view_direction")}
          onPressed={leaveFor(() => openSituationDirection({ destinationMarker: situationMarker(situation) }))}
        />
        <PrimaryButton
          text={t("base.view_detail")}
          onPressed={leaveFor(() => openDetailSituation({ situationId: id }))}
        />
      </ButtonRow>
    </Sheet>
  );
}

/** Tells about somebody in need, over the map on which they stand. */
export function showDetailSituation(situation: Situation): void {
  navigator.open(<BottomSheetDetailSituation situation={situation} />, { kind: "sheet" });
}
