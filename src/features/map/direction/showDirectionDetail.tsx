import type { ComponentType, ReactNode } from "react";
import IconWay from "~icons/tabler/arrow-guide";
import IconStart from "~icons/tabler/circle-dot";
import IconFinish from "~icons/tabler/map-pin-filled";
import { formatAddress } from "../../../core/formats/addresses.ts";
import { directionDistance } from "../../../core/formats/numbers.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import type { SituationDirection } from "../SituationDirection.ts";

interface RowProps {
  readonly Icon: ComponentType<{ className: string }>;
  readonly color: string;
  readonly title: string;
  readonly content: string | null | undefined;
}

function Row({ Icon, color, title, content }: RowProps): ReactNode {
  return (
    <li className="flex gap-3">
      <Icon className={`size-5 shrink-0 ${color}`} />
      <div className="min-w-0 grow border-b border-divider pb-3 text-14 text-ink">
        <p className="font-bold">{title}</p>
        {content && <p className="mt-1 wrap-anywhere">{content}</p>}
      </div>
    </li>
  );
}

interface Props {
  readonly way: SituationDirection;
  /** Where it leads. */
  readonly address: string;
  /** Where it starts, unless that is where the user is. */
  readonly startAddress: string | undefined;
}

function BottomSheetViewSituationDirectionDetail({ way, address, startAddress }: Props): ReactNode {
  const title = formatAddress(address);
  // The last one only says that one has arrived.
  const steps = (way.instructions ?? []).slice(0, -1);
  return (
    <Sheet name={title || t("situation.view-direction")} className="max-h-[80dvh] [&_header]:pt-0">
      <MAppBar title={title} />
      <ol className="flex min-h-0 grow flex-col gap-4 overflow-y-auto overscroll-none px-4 pt-2 pb-4">
        <Row
          Icon={IconStart}
          color="text-action"
          title={t(startAddress === undefined ? "situation.your-location" : "situation.direction-start")}
          content={formatAddress(startAddress)}
        />
        {steps.map(({ distance, text }, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- a way may have the same step twice, and never changes
          <Row key={index} Icon={IconWay} color="text-grey" title={directionDistance(distance)} content={text} />
        ))}
        <Row Icon={IconFinish} color="text-primary" title={t("situation.direction-finish")} content={address} />
      </ol>
    </Sheet>
  );
}

/** Shows a way step by step. */
export function showDirectionDetail(props: Props): void {
  navigator.open(<BottomSheetViewSituationDirectionDetail {...props} />, { kind: "sheet" });
}
