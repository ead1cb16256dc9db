import { logError } from "../../../core/log.ts";
import type { Route } from "../../../core/navigation/navigator.ts";
import type { Position } from "../../../core/records/Position.ts";
import { toggled } from "../../../core/state/toggled.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { myPosition } from "../../../platform/position/position.ts";
import { showDialogSearchMapEmpty } from "../../../widgets/dialogs/dialogs.tsx";
import { askToRetry } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { MapController, type Area, type Camera } from "../../../widgets/map/MapController.ts";
import { whenCampaignsLeave } from "../../campaign/ShortCampaignList.ts";
import { newBlock } from "../../profile/follows.ts";
import { categoriesProvider } from "../../situation/category/categories.ts";
import { situationGone, situationSaved } from "../../situation/SituationList.ts";
import { askToLocate, findUser } from "../askToLocate.ts";
import { showMapCard } from "../cards/showMapCard.tsx";
import type { MapType } from "../enumerations.ts";
import { campaignMarkers, situationMarker, type LocationMarker } from "../LocationMarker.ts";
import { MapClient, type MapFilter } from "../MapClient.ts";
import { showSearchResults } from "../search/showSearchResults.tsx";
import type { SituationGroupModel } from "../SituationGroupModel.ts";

/** The whole country. */
const HOME: Camera = { lat: 18.266263752008584, lng: 105.69938556698891, zoom: 5.7 };

/** Beyond it lies nothing that the map could show, often not even land. */
const COUNTRY: Area = { west: 101, south: 6, east: 118, north: 24 };
const isInCountry = ({ lat, lng }: Position): boolean =>
  lat > COUNTRY.south && lat < COUNTRY.north && lng > COUNTRY.west && lng < COUNTRY.east;

const isWithin = (inner: Area, outer: Area): boolean =>
  inner.west >= outer.west && inner.east <= outer.east && inner.south >= outer.south && inner.north <= outer.north;

/** From these zooms on, districts take the place of provinces, and single things that of districts. */
const DISTRICTS = 9;
const SINGLE = 11.5;
/** Where a bubble of the one and of the other leads. */
const TO_DISTRICTS = 9.5;
const TO_SINGLE = 12;
/** How near the map goes to a place that is sought. */
const NEAR = 13;

/** So many milliseconds the map stays empty at first for a user who is about to be found. */
const PATIENCE = 1000;

/** What the map looks for, on whatever view. */
type Sought = Pick<SituationMapState, "typeMap" | "isSelectUrgent" | "categoriesSelects" | "searchKey">;

/** What came last for the view: bubbles with numbers, or single markers. */
interface Shown {
  readonly groups: readonly SituationGroupModel[];
  readonly markers: readonly LocationMarker[];
}

export interface SituationMapState extends Shown {
  readonly typeMap: MapType;
  /** Relief: only the urgent campaigns. */
  readonly isSelectUrgent: boolean;
  /** The ids of the categories that are wanted; without any, all are. */
  readonly categoriesSelects: readonly string[];
  /** What was searched for. The map shows only that. */
  readonly searchKey: string | undefined;
  /** An address that was found. It stays on the map until the search is cleared. */
  readonly picked: LocationMarker | undefined;
  /** What has its card open. */
  readonly opened: LocationMarker | undefined;
  readonly myLocation: Position | undefined;
  /** The map is about to go to the user, unless they lead it elsewhere before they are found. */
  readonly isSeeking: boolean;
  /** The map still stands where the user is, and counts what is around them. */
  readonly isMyLocation: boolean;
  /** How many there are around the user, or how many urgent campaigns in all. */
  readonly countAround: number;
  readonly isLoading: boolean;
  /** What belongs to the view didn't come. */
  readonly hasFailed: boolean;
  readonly isSwitchType: boolean;
}

/** What the search field says: what has its card open, else what was looked for. */
export const searchText = ({ opened, picked, searchKey }: SituationMapState): string | undefined =>
  (opened ?? picked)?.markerTitle ?? searchKey;

/** The map of the country. Whatever it shows belongs to the view: the newest load wins. */
export class SituationMapViewModel extends ViewModel<SituationMapState> {
  readonly map: MapController = new MapController(
    HOME,
    () => this.wasMoved(),
    () => this.wasResized(),
  );
  private loadRun = 0;
  /** For what the last load was. */
  private loaded: Area | undefined;
  private countRun = 0;
  /** What lies where the map begins isn't asked for: it may be about to leave for the user. */
  private isHeldBack = false;
  private isTelling = false;
  private hasStarted = false;
  /** Nothing is asked or told over another page. */
  private isUserHere = true;
  /** Lasts while the list of what a search finds lies over the map. */
  private results: Promise<void> = Promise.resolve();
  private card: Route<void> | undefined;
  private readonly stopListening = [
    situationGone.sub((id) => this.leave(({ situation }) => situation?.id === id)),
    whenCampaignsLeave((leaves) => this.leave(({ campaign }) => campaign !== undefined && leaves(campaign))),
    newBlock.sub((userId) => this.leave(({ situation }) => situation?.userId === userId)),
    situationSaved.sub(() => {
      if (this.state.typeMap === "CIRCUMSTANCE") void this.load({ isAwaited: false });
    }),
  ];

  constructor() {
    super({
      typeMap: "DONATE_TARGET",
      isSelectUrgent: false,
      categoriesSelects: [],
      searchKey: undefined,
      picked: undefined,
      opened: undefined,
      myLocation: undefined,
      isSeeking: false,
      isMyLocation: false,
      countAround: 0,
      isLoading: false,
      hasFailed: false,
      isSwitchType: false,
      groups: [],
      markers: [],
    });
  }

  override dispose(): void {
    super.dispose();
    for (const stop of this.stopListening) stop();
  }

  /** Looks for something else. What the map shows, and its numbers, belong to what was looked for before. */
  private lookFor(changes: Partial<Sought>): void {
    this.isHeldBack = false;
    this.update({ ...changes, groups: [], markers: [] });
  }

  /** Takes something from the map, and closes the card that tells of it. */
  private leave(isGone: (marker: LocationMarker) => boolean): void {
    const markers = this.state.markers.filter((marker) => !isGone(marker));
    if (markers.length < this.state.markers.length) this.update({ markers });
    if (this.state.opened && isGone(this.state.opened)) this.card?.close();
  }

  /** The user has come to the map, or has left it for another page. */
  async turnTo(isUserHere: boolean): Promise<void> {
    this.isUserHere = isUserHere;
    if (!isUserHere) return;
    if (!this.hasStarted) await this.start();
    else if (this.state.hasFailed) await this.loadAgain();
  }

  /** Goes to where the user is, if they let it. */
  private async start(): Promise<void> {
    this.hasStarted = true;
    if ((await askToLocate(() => this.isUserHere)) !== "granted") return;
    this.isHeldBack = true;
    const timer = setTimeout(() => {
      if (!this.isHeldBack) return;
      this.isHeldBack = false;
      void this.load();
    }, PATIENCE);
    await this.goToUser(myPosition);
    clearTimeout(timer);
  }

  /** Gives where they are, also when the map stays where it is. */
  private async goToUser(find: () => Promise<Position | undefined>): Promise<Position | undefined> {
    this.update({ isSeeking: true });
    const myLocation = await find();
    const isWanted = this.state.isSeeking;
    this.isHeldBack = false;
    this.update({ isSeeking: false });
    if (myLocation && isInCountry(myLocation)) {
      this.update({ myLocation });
      if (isWanted) this.showUser(myLocation);
    }
    if (isWanted) void this.load();
    return myLocation;
  }

  private showUser(myLocation: Position): void {
    this.map.move(myLocation, NEAR);
    this.update({ isMyLocation: true });
    if (!this.state.isSelectUrgent) void this.count();
  }

  async clickMyLocation(): Promise<void> {
    this.onClearSearch();
    const myLocation = await this.goToUser(findUser);
    if (myLocation && !isInCountry(myLocation)) showErrorMessage(t("map.outside-country"));
  }

  private wasMoved(): void {
    this.leaveMyLocation();
    void this.load();
  }

  private wasResized(): void {
    const { bounds } = this.map;
    if (bounds && !(this.loaded && isWithin(bounds, this.loaded))) void this.load({ isAwaited: false });
  }

  /**
   * Loads what the view shows now, or will show once the map has arrived where it goes. A failure is told, unless the
   * user is busy on another page or nobody waits for this.
   */
  async load({ isAwaited = true } = {}): Promise<void> {
    const { zoom } = this.map.camera;
    const box = this.map.bounds;
    if (!box || this.isHeldBack) return;
    const categories = categoriesProvider.read();
    if (!categories.state.value && !categories.state.loading) void categories.load();

    const run = ++this.loadRun;
    this.loaded = box;
    this.update({ isLoading: true, hasFailed: false });
    try {
      const shown = await this.ask(() => this.find(zoom, box));
      if (run === this.loadRun) this.update({ ...shown, isLoading: false });
    } catch (failure) {
      if (run !== this.loadRun) return;
      this.update({ isLoading: false, hasFailed: true });
      if (!isAwaited) return;
      await this.results; // that list tells what it lacks itself
      if (run === this.loadRun) await this.tell(failure);
    }
  }

  private async find(zoom: number, box: Area): Promise<Shown> {
    const { typeMap, categoriesSelects: categoryIds, isSelectUrgent: isUrgent, searchKey: keyword } = this.state;
    const filter: MapFilter = { categoryIds, isUrgent, keyword };
    if (zoom < SINGLE) {
      const getGroups = zoom < DISTRICTS ? MapClient.situationCityGroup : MapClient.situationDistrictGroup;
      const groups = await getGroups(typeMap, box, filter);
      return { groups: groups.filter(({ lat, lng, nbCircumstance }) => lat && lng && nbCircumstance > 0), markers: [] };
    }
    const markers =
      typeMap === "DONATE_TARGET"
        ? campaignMarkers(await MapClient.detailCampaigns(box, filter))
        : (await MapClient.detailSituations(box, filter)).map(situationMarker);
    return { groups: [], markers: markers.filter(({ position }) => position) };
  }

  private async tell(failure: unknown): Promise<void> {
    if (this.isTelling || !this.isUserHere) return;
    this.isTelling = true;
    const again = await askToRetry(failure);
    this.isTelling = false;
    if (again) await this.loadAgain();
  }

  async loadAgain({ isAwaited = true } = {}): Promise<void> {
    void this.count();
    await this.load({ isAwaited });
  }

  /** Counts the urgent campaigns, or what lies around the user. Without an answer there is no number. */
  private async count(): Promise<void> {
    const { isSelectUrgent, isMyLocation, myLocation: position, typeMap, categoriesSelects: categoryIds } = this.state;
    const run = ++this.countRun;
    try {
      const countAround = await this.ask(async () => {
        if (isSelectUrgent) return MapClient.countUrgent();
        return isMyLocation && position ? MapClient.getArounds(typeMap, { id: "", position, categoryIds }) : 0;
      });
      if (run === this.countRun) this.update({ countAround });
    } catch (failure) {
      logError("Nothing was counted", failure);
      if (run === this.countRun) this.update({ countAround: 0 });
    }
  }

  /** What is around the user no longer matters. How many urgent campaigns there are still does. */
  private leaveMyLocation(): void {
    this.isHeldBack = false;
    this.update({ isSeeking: false });
    if (this.state.isSelectUrgent) return;
    this.countRun++;
    this.update({ countAround: 0, isMyLocation: false });
  }

  onSwitchTypeMap(): void {
    this.update({ isSwitchType: !this.state.isSwitchType });
  }

  onSelectedTypeMap(typeMap: MapType): void {
    this.update({ isSwitchType: false });
    this.lookFor({ typeMap, isSelectUrgent: false });
    this.renew();
  }

  onSelectUrgent(): void {
    this.update({ isSwitchType: false });
    this.lookFor({ isSelectUrgent: !this.state.isSelectUrgent, categoriesSelects: [] });
    this.renew();
  }

  private renew(): void {
    this.update({ countAround: 0 });
    void this.load();
    void this.count();
  }

  onSelectCategory(categoryId: string): void {
    this.map.move(HOME, HOME.zoom);
    this.lookFor({ categoriesSelects: toggled(this.state.categoriesSelects, categoryId) });
    this.leaveMyLocation();
    void this.load();
  }

  onClearSearch(): void {
    this.endSearch();
    void this.load();
  }

  private endSearch(picked?: LocationMarker): void {
    if (this.state.searchKey !== undefined) this.lookFor({ searchKey: undefined });
    this.update({ picked });
  }

  readonly openGroup = ({ lat, lng }: SituationGroupModel): void => {
    const { zoom } = this.map.camera;
    if (!lat || !lng || zoom >= SINGLE) return;
    this.map.move({ lat, lng }, zoom < DISTRICTS ? TO_DISTRICTS : TO_SINGLE);
    this.leaveMyLocation();
    void this.load();
  };

  /** Opens the card of something on the map. */
  readonly openMarker = (marker: LocationMarker): Promise<void> => {
    return this.openCard(marker, this.map.camera.zoom);
  };

  /** Goes to what a search has found, and ends the search. */
  receiveData(marker: LocationMarker): Promise<void> {
    this.endSearch(marker.place && marker);
    return this.openCard(marker, NEAR);
  }

  private async openCard(marker: LocationMarker, zoom: number): Promise<void> {
    const { isSelectUrgent: isUrgent, categoriesSelects: categoryIds, typeMap } = this.state;
    if (marker.position) this.map.move(marker.position, zoom);
    this.update({ opened: marker });
    this.leaveMyLocation();
    if (!isUrgent) void this.load();
    this.card = showMapCard({ marker, typeMap, categoryIds, isUrgent });
    await this.card.result;
    this.update({ opened: undefined });
    if (isUrgent) void this.load();
  }

  /** Shows all that a text finds, in the whole country. */
  async receiveDataList(text: string): Promise<void> {
    const searchKey = text.trim();
    if (!searchKey) {
      const hadSearch = this.state.searchKey !== undefined;
      this.endSearch();
      if (hadSearch) void this.load();
      showDialogSearchMapEmpty();
      return;
    }
    this.update({ picked: undefined });
    this.lookFor({ searchKey });
    this.map.move(HOME, HOME.zoom);
    this.leaveMyLocation();
    void this.load();
    const { typeMap, categoriesSelects: categoryIds, isSelectUrgent: isUrgent } = this.state;
    this.results = showSearchResults(typeMap, { keyword: searchKey, categoryIds, isUrgent });
    await this.results;
  }
}
