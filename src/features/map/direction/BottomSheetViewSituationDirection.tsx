import type { ComponentType, ReactNode } from "react";
import IconBike from "~icons/tabler/bike";
import IconCar from "~icons/tabler/car";
import IconStart from "~icons/tabler/circle-dot";
import IconFinish from "~icons/tabler/map-pin-filled";
import IconFoot from "~icons/tabler/walk";
import { formatAddress } from "../../../core/formats/addresses.ts";
import { getTimeFromMinute } from "../../../core/formats/durations.ts";
import { directionDistance } from "../../../core/formats/numbers.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { DashedLineVertical } from "../../../widgets/DashedLineVertical.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { PickerField } from "../../../widgets/fields/PickerField.tsx";
import type { SituationVehicle } from "../enumerations.ts";
import { showDirectionDetail } from "./showDirectionDetail.tsx";
import { wayOf, type SituationDirectionViewModel } from "./SituationDirectionViewModel.ts";

interface Vehicle {
  readonly vehicle: SituationVehicle;
  readonly name: string;
  readonly Icon: ComponentType<{ className: string }>;
}

const VEHICLES: readonly Vehicle[] = [
  { vehicle: "car", name: "situation.by-car", Icon: IconCar },
  { vehicle: "bike", name: "situation.by-bike", Icon: IconBike },
  { vehicle: "foot", name: "situation.by-foot", Icon: IconFoot },
];

/** An address may be longer than its field. */
const ADDRESS = "truncate text-14 leading-normal text-ink";

interface Props {
  readonly model: SituationDirectionViewModel;
  /** Where the way leads. */
  readonly address: string;
  readonly showMyLocationChoice: boolean | undefined;
}

/** Where the way starts and ends, how one goes, and how long that takes. It lies over the map's lower edge. */
export function BottomSheetViewSituationDirection({ model, address, showMyLocationChoice }: Props): ReactNode {
  const state = useViewState(model, (now) => now);
  const { startLocation, startAddress, myLocation, vehicle: selected, isStartMissing } = state;
  const way = wayOf(state);
  const start = startLocation ? formatAddress(startAddress) : myLocation && t("situation.your-location");
  const view = async () => {
    const shown = await model.viewDirection();
    if (shown) showDirectionDetail({ way: shown, address, startAddress });
  };
  return (
    <section
      aria-label={t("base.view_direction")}
      className="absolute inset-x-0 bottom-0 flex flex-col gap-3 rounded-t-2xl bg-white px-4 pt-2 shadow-[0_-2px_8px_rgb(0_0_0/0.12)]"
    >
      <div className="mx-auto h-1 w-16 shrink-0 rounded-lg bg-hint" />
      <div className="flex gap-3">
        <div className="flex w-5 shrink-0 flex-col items-center gap-1 py-3.5">
          <IconStart className="size-5 shrink-0 text-action" />
          <div className="min-h-0 grow">
            <DashedLineVertical />
          </div>
          <IconFinish className="size-5 shrink-0 text-primary" />
        </div>
        <div className="flex min-w-0 grow flex-col gap-2">
          <PickerField
            value={start || undefined}
            hintText={t("base.type-address")}
            errorText={isStartMissing ? t("situation.error-start-location-not-empty") : undefined}
            onTap={() => void model.clickStartLocation(showMyLocationChoice)}
          />
          <MTextFormField
            readOnly
            value={formatAddress(address)}
            hintText={t("situation.direction-finish")}
            textInputStyle={ADDRESS}
          />
        </div>
      </div>
      <div className="flex items-center gap-2">
        {VEHICLES.map(({ vehicle, name, Icon }) => (
          <button
            key={vehicle}
            type="button"
            aria-label={t(name)}
            aria-pressed={vehicle === selected}
            onClick={() => void model.onChangeVehicle(vehicle)}
            className={`flex h-10 w-14 items-center justify-center rounded-full ${vehicle === selected ? "bg-peach text-primary" : "text-grey"}`}
          >
            <Icon className="size-6" />
          </button>
        ))}
        {way && (
          <p role="status" className="ml-auto text-right text-13 font-semibold text-ink">
            {getTimeFromMinute(way.time ?? 0)}
            <br />
            {directionDistance(way.distance)}
          </p>
        )}
      </div>
      <div className="pb-safe">
        <div className="pb-3">
          <PrimaryButton text={t("situation.view-direction")} onPressed={() => void view()} />
        </div>
      </div>
    </section>
  );
}
