import type { Position } from "../../../core/records/Position.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { isLocationAllowed, myPosition } from "../../../platform/position/position.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { MapController } from "../../../widgets/map/MapController.ts";
import type { SituationVehicle } from "../enumerations.ts";
import { openSearchAddressSituation } from "../routes.ts";
import type { ChosenPlace } from "../SearchAddressSituationScreen.tsx";
import { areaOf, type SituationDirection } from "../SituationDirection.ts";
import { VnpostClient } from "../VnpostClient.ts";

/** Left free around a way. The sheet lies below it. */
const ROOM = { top: 20, right: 20, bottom: 300, left: 20 };

export interface SituationDirectionState {
  readonly vehicle: SituationVehicle;
  /** The place that was chosen to start from. */
  readonly startLocation: Position | undefined;
  readonly startAddress: string | undefined;
  readonly myLocation: Position | undefined;
  /** The ways that were found from this start, the best first. An empty list tells that there is none. */
  readonly directions: Partial<Record<SituationVehicle, readonly SituationDirection[]>>;
  /** Somebody wanted to see the way before its start was known. */
  readonly isStartMissing: boolean;
}

export const startOf = ({ startLocation, myLocation }: SituationDirectionState): Position | undefined =>
  startLocation ?? myLocation;

/** The way that is shown. */
export const wayOf = ({ directions, vehicle }: SituationDirectionState): SituationDirection | undefined =>
  directions[vehicle]?.[0];

/** What another start changes. */
const ANEW = { directions: {}, vehicle: "car", isStartMissing: false } as const;

/** Finds the ways to a place: from where the user is, or from where they say. */
export class SituationDirectionViewModel extends ViewModel<SituationDirectionState> {
  readonly destination: Position;
  readonly mapController: MapController;
  private isChoosing = false;
  /** By hand, since the way was shown. */
  private wasMoved = false;

  constructor(destination: Position) {
    super({ startLocation: undefined, startAddress: undefined, myLocation: undefined, ...ANEW });
    this.destination = destination;
    this.mapController = new MapController(
      { ...destination, zoom: 10 },
      () => (this.wasMoved = true),
      () => this.wasMoved || this.fitWay(),
    );
  }

  /** Starts from where the user is, when the app may know that. */
  async load(): Promise<void> {
    const myLocation = await myPosition();
    if (!myLocation || startOf(this.state)) return; // or they have said meanwhile where they start
    this.update({ myLocation, isStartMissing: false });
    if (!this.isChoosing) await this.showWay();
  }

  async onChangeVehicle(vehicle: SituationVehicle): Promise<void> {
    this.update({ vehicle });
    await this.showWay();
  }

  /** Lets the user say where they start. Unless it is told, the search offers their own place when the app may know it. */
  async clickStartLocation(showMyLocationChoice?: boolean): Promise<void> {
    if (this.isChoosing) return;
    this.isChoosing = true;
    const before = startOf(this.state);
    const chosen = await openSearchAddressSituation<ChosenPlace>({
      address: this.state.startAddress,
      title: t("situation.select-location"),
      hintText: t("map.enter-start"),
      showMyLocationChoice: showMyLocationChoice ?? (await isLocationAllowed()),
    });
    this.isChoosing = false;
    if (chosen?.isUseMyLocation) {
      const myLocation = await whileLoading(myPosition);
      if (!myLocation) showErrorMessage(t("event.position-not-found"));
      this.update({ ...ANEW, startLocation: undefined, startAddress: undefined, myLocation });
    } else if (chosen?.place?.position) {
      this.update({ ...ANEW, startLocation: chosen.place.position, startAddress: chosen.place.label });
    } else if (chosen) {
      showErrorMessage(t("situation.error-load-direction"));
    }
    if (startOf(this.state) !== before) await this.showWay();
  }

  /** Shows the way of the vehicle. It is looked for once for each start. */
  private async showWay(): Promise<void> {
    const { vehicle, directions } = this.state;
    const start = startOf(this.state);
    if (!start) return;
    if (!directions[vehicle]) {
      const points = [start, this.destination];
      const found = await attempt(() => this.ask(() => VnpostClient.getDirection(points, vehicle)));
      if (!found || start !== startOf(this.state)) return;
      this.update({ directions: { ...this.state.directions, [vehicle]: found } });
    }
    this.wasMoved = false;
    this.fitWay();
  }

  private fitWay(): void {
    const way = wayOf(this.state);
    const area = way && areaOf(way);
    if (area) this.mapController.fit(area, ROOM);
  }

  /** Gives the way to show in all its steps, or says why there is none. After a failure it is looked for again. */
  async viewDirection(): Promise<SituationDirection | undefined> {
    const { vehicle } = this.state;
    if (!startOf(this.state)) this.update({ isStartMissing: true });
    else if (!this.state.directions[vehicle]) await this.showWay();
    if (this.state.directions[vehicle]?.length === 0) showErrorMessage(t("situation.error-load-direction"));
    return wayOf(this.state);
  }
}
