import type { Position } from "../../core/records/Position.ts";
import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import type { Area } from "../../widgets/map/MapController.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { Situation } from "../situation/records.ts";
import type { MapType } from "./enumerations.ts";
import { SituationGroupModel } from "./SituationGroupModel.ts";

/** What of a layer is wanted. */
export interface MapFilter {
  readonly categoryIds: readonly string[];
  readonly keyword?: string | undefined;
  /** Only the urgent ones. Situations know no urgency. */
  readonly isUrgent: boolean;
}

/** What is sought around a place. */
export interface Around {
  readonly categoryIds: readonly string[];
  /** Left out of what is found. */
  readonly id: string;
  readonly position: Position;
}

const PATHS = {
  DONATE_TARGET: "/api/frontend/donate-target",
  CIRCUMSTANCE: "/api/frontend/circumstance",
} as const satisfies Record<MapType, string>;

const AROUND_PAGE = 20;

const Counted = s.object({ count: s.orElse(s.int, 0) });

const boxQuery = (box: Area) => ({
  swLatitude: box.south,
  swLongitude: box.west,
  neLatitude: box.north,
  neLongitude: box.east,
});

const filterQuery = (type: MapType, { categoryIds, keyword, isUrgent }: MapFilter) => ({
  categoryIds,
  ...(keyword !== undefined && { keyword }),
  ...(type === "DONATE_TARGET" && { isUrgent }),
});

async function getGroups(
  level: "province" | "district",
  type: MapType,
  box: Area,
  filter: MapFilter,
): Promise<SituationGroupModel[]> {
  const answer = s.object({ list: s.orElse(s.listOf(SituationGroupModel), []) });
  const query = { ...boxQuery(box), ...filterQuery(type, filter) };
  return (await http.get(`${PATHS[type]}/lat-lng-${level}`, { query, answer })).list;
}

const aroundQuery = ({ id, position: { lat, lng }, categoryIds }: Around) => ({ id, lat, lng, categoryIds });

const around = <Item>(type: MapType, item: s.Schema<Item>, asked: Around) =>
  numberedPages(item, AROUND_PAGE, (page, answer) =>
    http.get(`${PATHS[type]}/around`, { query: { ...aroundQuery(asked), ...page }, answer }),
  );

export interface MapSearch extends MapFilter {
  /** The nearest come first where it is known. */
  readonly position?: Position | undefined;
}

const searchQuery = (type: MapType, { keyword = "", categoryIds, position, isUrgent }: MapSearch) => ({
  keyword: keyword.trim(),
  ...position,
  ...(categoryIds.length > 0 && { categoryIds }),
  ...(type === "DONATE_TARGET" && { isUrgent }),
});

/** What lies on the map of the country. */
export const MapClient = {
  /** The urgent campaigns, the newest first. */
  getUrgent: () =>
    numberedPages(DonateTargetNullable, AROUND_PAGE, (page, answer) =>
      http.get(`${PATHS.DONATE_TARGET}/urgent`, { query: { ...page }, answer }),
    ),

  async countUrgent(): Promise<number> {
    const query = { pageSize: 1, pageNumber: 1 };
    return (await http.get(`${PATHS.DONATE_TARGET}/urgent`, { query, answer: Counted })).count;
  },

  /** How many there are around a place. */
  async getArounds(type: MapType, asked: Around): Promise<number> {
    const query = { ...aroundQuery(asked), keyword: "", pageSize: 10, pageNumber: 1 };
    return (await http.get(`${PATHS[type]}/around`, { query, answer: Counted })).count;
  },

  campaignsAround: (asked: Around) => around("DONATE_TARGET", DonateTargetNullable, asked),

  situationsAround: (asked: Around) => around("CIRCUMSTANCE", Situation, asked),

  situationCityGroup: (type: MapType, box: Area, filter: MapFilter) => getGroups("province", type, box, filter),

  situationDistrictGroup: (type: MapType, box: Area, filter: MapFilter) => getGroups("district", type, box, filter),

  async detailCampaigns(box: Area, filter: MapFilter): Promise<DonateTargetNullable[]> {
    const answer = s.object({ list: s.orElse(s.listOf(DonateTargetNullable), []) });
    const query = { ...boxQuery(box), ...filterQuery("DONATE_TARGET", filter) };
    return (await http.get(`${PATHS.DONATE_TARGET}/list-donate-target-bbox`, { query, answer })).list;
  },

  async detailSituations(box: Area, filter: MapFilter): Promise<Situation[]> {
    const answer = s.object({ list: s.orElse(s.listOf(Situation), []) });
    const query = { ...boxQuery(box), ...filterQuery("CIRCUMSTANCE", filter) };
    return (await http.get(`${PATHS.CIRCUMSTANCE}/list-circumstance-bbox`, { query, answer })).list;
  },

  searchByDonateTarget: (search: MapSearch, pageSize: number) =>
    numberedPages(DonateTargetNullable, pageSize, (page, answer) =>
      http.get(`${PATHS.DONATE_TARGET}/filter`, {
        query: { ...searchQuery("DONATE_TARGET", search), ...page },
        answer,
      }),
    ),

  searchByCircum: (search: MapSearch, pageSize: number) =>
    numberedPages(Situation, pageSize, (page, answer) =>
      http.get(`${PATHS.CIRCUMSTANCE}/search`, { query: { ...searchQuery("CIRCUMSTANCE", search), ...page }, answer }),
    ),
};
