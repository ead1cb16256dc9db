import { useState, type ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PickerRow, PickerSheet } from "../../../widgets/sheets/PickerSheet.tsx";
import { rescueStatusText, type RescueStatus } from "../enumerations.ts";

const ORDERS = ["NEWEST", "OLDEST"] as const;

function BottomSheetSelectRescueStatus({ current }: { current: RescueStatus }): ReactNode {
  const route = useRoute<RescueStatus>();
  const [chosen, choose] = useState(current);
  return (
    <PickerSheet
      title={t("rescue.select-group")}
      onCancel={() => route.close(current)}
      onSelect={() => route.close(chosen)}
      className="h-54.5"
    >
      {ORDERS.map((order) => (
        <PickerRow
          key={order}
          text={t(rescueStatusText[order])}
          isChosen={order === chosen}
          onChoose={() => choose(order)}
        />
      ))}
    </PickerSheet>
  );
}

/** Lets the user choose an order. Who cancels gets the one that was there, and who taps outside nothing. */
export const chooseOrder = (current: RescueStatus): Promise<RescueStatus | undefined> =>
  navigator.open<RescueStatus>(<BottomSheetSelectRescueStatus current={current} />, { kind: "sheet" }).result;
