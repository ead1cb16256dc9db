import { Loaded } from "../../core/state/Loaded.ts";
import { ViewModel } from "../../core/state/ViewModel.ts";
import type { ActionSearch } from "./enumerations.ts";
import { LocationClient } from "./LocationClient.ts";
import type { ChooseAddressArgument, FilterAddress } from "./records.ts";

export const LEVELS: readonly ActionSearch[] = ["CITY", "DISTRICT", "WARD"];

type Units = Loaded<readonly FilterAddress[]>;

interface AddressState {
  /** What is chosen, the province first. */
  readonly chosen: readonly FilterAddress[];
  /** What there is to choose at each level that can be reached. A list belongs to the unit that it was asked for. */
  readonly lists: readonly Units[];
  /** The level whose list shows. */
  readonly actionSearch: ActionSearch;
  readonly isMissing: boolean;
}

function unitsOf([city, district]: readonly FilterAddress[]): Units {
  const units: Units = new Loaded(() => {
    if (!city) return LocationClient.getCities();
    return district ? LocationClient.getWards(district.id, city.id) : LocationClient.getDistricts(city.id);
  });
  void units.load();
  return units;
}

/** Leads from a province to its districts and their wards. */
export class SelectAddressViewModel extends ViewModel<AddressState> {
  constructor({ city, district, ward }: ChooseAddressArgument = {}) {
    const chosen = [city, district, ward].filter((unit) => unit !== undefined);
    const lists = LEVELS.slice(0, chosen.length + 1).map((_, level) => unitsOf(chosen.slice(0, level)));
    super({ chosen, lists, actionSearch: LEVELS[lists.length - 1]!, isMissing: false });
  }

  /** Shows another level's list; what is chosen stays. */
  setActionSearch(actionSearch: ActionSearch): void {
    this.update({ actionSearch });
  }

  /** Takes a unit of the level that shows, and goes on to the next. */
  selectAddress(unit: FilterAddress): void {
    const level = LEVELS.indexOf(this.state.actionSearch);
    this.update({ actionSearch: LEVELS[level + 1] ?? "WARD", isMissing: false });
    if (this.state.chosen[level]?.id === unit.id) return;
    const chosen = [...this.state.chosen.slice(0, level), unit];
    const [kept, dropped] = [this.state.lists.slice(0, level + 1), this.state.lists.slice(level + 1)];
    for (const units of dropped) units.dispose();
    this.update({ chosen, lists: level + 1 < LEVELS.length ? [...kept, unitsOf(chosen)] : kept });
  }

  /** What is chosen. A province will do; without one there is nothing, and the screen says so. */
  takeAddress(): ChooseAddressArgument | undefined {
    const [city, district, ward] = this.state.chosen;
    this.update({ isMissing: !city });
    return city && { city, district, ward };
  }

  override dispose(): void {
    super.dispose();
    for (const units of this.state.lists) units.dispose();
  }
}
