import { navigator } from "../../../core/navigation/navigator.ts";
import type { Position } from "../../../core/records/Position.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { myPosition } from "../../../platform/position/position.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { MapController } from "../../../widgets/map/MapController.ts";
import { loadSituation } from "../../situation/detailSituation.ts";
import { whenSituationGone } from "../../situation/gone.ts";
import type { Situation } from "../../situation/records.ts";
import { SituationClient } from "../../situation/SituationClient.ts";
import { situations as allSituations } from "../../situation/situations.ts";
import { findUser } from "../askToLocate.ts";
import { situationMarker } from "../LocationMarker.ts";
import { showDetailSituation } from "./showDetailSituation.tsx";
import { showLocationsAround } from "./showLocationsAround.tsx";

interface DetailSituationMapState {
  /** Those around the middle of the map, without the selected one. */
  readonly situations: readonly Situation[];
  readonly myLocation: Position | undefined;
  readonly selectedSituation: Situation | undefined;
  /** The others stand on the map as well. */
  readonly isShowAround: boolean;
}

/** One situation on the map, and on request those around it. */
export class DetailSituationMapViewModel extends ViewModel<DetailSituationMapState> {
  readonly mapController = new MapController(
    { lat: 16.1698518, lng: 105.6684771, zoom: 11 },
    () => (this.isSeeking = false),
  );
  private markerRun = 0;
  /** The map is about to go to the user, unless they lead it elsewhere before they are found. */
  private isSeeking = false;

  constructor() {
    super({ situations: [], myLocation: undefined, selectedSituation: undefined, isShowAround: false });
  }

  async initData(id: string): Promise<void> {
    void myPosition().then((myLocation) => myLocation && this.update({ myLocation }));
    const { topPage } = navigator;
    const situation = await this.detailSituation(id);
    if (!situation) return;
    this.focus(situation);
    if (navigator.topPage === topPage) showDetailSituation(situation);
  }

  private detailSituation(id: string): Promise<Situation | undefined> {
    return attempt(() => this.ask(() => loadSituation(id)), whenSituationGone(id));
  }

  readonly clickToSituation = async (situation: Situation): Promise<void> => {
    this.focus(situation);
    const { topPage } = navigator;
    const newest = await this.detailSituation(situation.id);
    if (navigator.topPage === topPage) showDetailSituation(newest ?? situation);
  };

  private focus(selectedSituation: Situation): void {
    this.isSeeking = false;
    const situations = this.state.situations.filter(({ id }) => id !== selectedSituation.id);
    this.update({ selectedSituation, situations, isShowAround: false });
    const { position } = situationMarker(selectedSituation);
    if (position) this.mapController.move(position);
    void this.loadMarker();
  }

  /** Looks around the middle of the map. */
  private async loadMarker(): Promise<void> {
    const { selectedSituation } = this.state;
    if (!selectedSituation) return;
    const run = ++this.markerRun;
    try {
      const found = await this.ask(() => SituationClient.getSituationsByDistance(this.mapController.camera));
      allSituations.keep(found);
      if (run === this.markerRun) this.update({ situations: found.filter(({ id }) => id !== selectedSituation.id) });
    } catch (failure) {
      if (run === this.markerRun) showFailure(failure);
    }
  }

  async clickMyLocation(): Promise<void> {
    this.isSeeking = true;
    const myLocation = await findUser();
    if (!myLocation) return;
    this.update({ myLocation });
    if (!this.isSeeking) return;
    this.isSeeking = false;
    this.mapController.move(myLocation);
    void this.loadMarker();
  }

  async clickLocationAround(): Promise<void> {
    this.update({ isShowAround: true });
    const chosen = await showLocationsAround(this.state.situations);
    if (chosen) await this.clickToSituation(chosen);
  }
}
