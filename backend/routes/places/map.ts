import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { statusOf, type Campaign } from "../../data/campaigns.ts";
import { categoryOf } from "../../data/categories.ts";
import type { AddressedPlace } from "../../data/places.ts";
import { PROVINCES } from "../../data/provinces.ts";
import type { Situation } from "../../data/situations.ts";
import { kilometres, pointAt } from "../../maps/earth.ts";
import { pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { placedCampaignRecord } from "../../records/campaign.ts";
import { situationRowRecord } from "../../records/situation.ts";
import { query, several } from "../../sent.ts";
import type { Backend, Call } from "../../server.ts";
import { visibleOnMap } from "../../things.ts";

/** So many kilometres away still count as around a place. */
const AROUND = 5;

const text = s.optional(s.string);

interface OnMap {
  readonly id: string;
  readonly place: AddressedPlace;
  readonly created: number;
}

/** What one of the map's two layers shows. */
interface Layer<Thing extends OnMap> {
  readonly path: string;
  /** What somebody may see of it, as far as the query asks for it. */
  readonly wanted: (call: Call) => Thing[];
  readonly record: (thing: Thing) => object;
}

const CAMPAIGNS: Layer<Campaign> = {
  path: "/api/frontend/donate-target",
  wanted(call) {
    const asked = query(call, { keyword: text, categoryIds: several(s.string), isUrgent: s.optional(s.boolean) });
    const { keyword = "", categoryIds, isUrgent = false } = asked;
    return visibleOnMap(reader(call), "donate-target")
      .filter((each) => statusOf(each) !== "DRAFT" && statusOf(each) !== "UNAVAILABLE")
      .filter(({ urgent }) => urgent || !isUrgent)
      .filter(({ category }) => categoryIds.length === 0 || categoryIds.includes(categoryOf(category).id))
      .filter(({ name, address }) => matchesSearch(`${name} ${address}`, keyword.trim()));
  },
  record: placedCampaignRecord,
};

const SITUATIONS: Layer<Situation> = {
  path: "/api/frontend/circumstance",
  wanted(call) {
    const { keyword = "", categoryIds } = query(call, { keyword: text, categoryIds: several(s.string) });
    return visibleOnMap(reader(call), "circumstance")
      .filter(({ category }) => categoryIds.length === 0 || categoryIds.includes(categoryOf(category).id))
      .filter((each) => matchesSearch(`${each.humanityName} ${each.title} ${each.address}`, keyword.trim()));
  },
  record: situationRowRecord,
};

interface Spot {
  readonly lat: number;
  readonly lng: number;
}

const isPlaced = <Thing extends OnMap>(thing: Thing): thing is Thing & { place: Spot } =>
  thing.place.lat !== null && thing.place.lng !== null;

/** Whether something lies in the box that the query names. */
function inBox(call: Call): (spot: Spot) => boolean {
  const box = { swLatitude: s.number, swLongitude: s.number, neLatitude: s.number, neLongitude: s.number };
  const { swLatitude, swLongitude, neLatitude, neLongitude } = query(call, box);
  return ({ lat, lng }) => swLatitude <= lat && lat <= neLatitude && swLongitude <= lng && lng <= neLongitude;
}

function middle(spots: readonly Spot[]): Spot {
  const mean = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  return { lat: mean(spots.map(({ lat }) => lat)), lng: mean(spots.map(({ lng }) => lng)) };
}

/** Counts what each province or district has, also of what lies just beyond the view, or has an address alone. */
function grouped(things: readonly OnMap[], level: "province" | "district") {
  const units = new Map<string, OnMap[]>();
  for (const thing of things) {
    const { district, province } = thing.place;
    const id = level === "province" ? province : `${district}, ${province}`;
    const known = units.get(id);
    if (known) known.push(thing);
    else units.set(id, [thing]);
  }
  return [...units].map(([id, inside]) => {
    const { district, province } = inside[0]!.place;
    const capital = level === "province" ? PROVINCES.find(({ name }) => name === province) : undefined;
    const placed = inside.filter(isPlaced).map(({ place }) => place);
    // Of some nothing is on the map: they have a number, but no place for it.
    const { lat, lng } = capital ?? (placed.length > 0 ? middle(placed) : { lat: null, lng: null });
    const names = level === "province" ? { provinceName: province } : { districtName: district, provinceId: province };
    return { id, lat, lng, nbCircumstance: inside.length, ...names };
  });
}

const distanceTo = (here: Spot) => {
  const from = pointAt(here.lat, here.lng);
  return ({ place }: OnMap) =>
    place.lat === null || place.lng === null ? Infinity : kilometres(from, pointAt(place.lat, place.lng));
};

function nearestFirst<Thing extends OnMap>(things: readonly Thing[], here: Spot): { thing: Thing; away: number }[] {
  const away = distanceTo(here);
  return things
    .map((thing) => ({ thing, away: away(thing) }))
    .toSorted((one, other) => one.away - other.away || other.thing.created - one.thing.created);
}

function layer<Thing extends OnMap>(backend: Backend, { path, wanted, record }: Layer<Thing>, search: string): void {
  const page = (call: Call, things: readonly Thing[], size?: number) => {
    const { list, count } = pageByNumber(call, things, size);
    return call.json({ list: list.map((each) => record(each)), count });
  };

  for (const level of ["province", "district"] as const) {
    backend.get(`${path}/lat-lng-${level}`, (call) => {
      const isInside = inBox(call);
      const isShown = ({ lat, lng }: { lat: number | null; lng: number | null }) =>
        lat === null || lng === null || isInside({ lat, lng });
      return call.json({ list: grouped(wanted(call), level).filter(isShown) });
    });
  }

  backend.get(`${path}/list-${path.split("/").at(-1)}-bbox`, (call) => {
    const isInside = inBox(call);
    const inside = wanted(call).filter((each) => isPlaced(each) && isInside(each.place));
    return call.json({ list: inside.map((each) => record(each)), count: inside.length });
  });

  backend.get(`${path}/around`, (call) => {
    const { id, ...here } = query(call, { id: text, lat: s.number, lng: s.number });
    const near = nearestFirst(wanted(call), here).filter(({ thing, away }) => thing.id !== id && away <= AROUND);
    return page(
      call,
      near.map(({ thing }) => thing),
    );
  });

  backend.get(`${path}/${search}`, (call) => {
    const { lat, lng } = query(call, { lat: s.optional(s.number), lng: s.optional(s.number) });
    const found = wanted(call).toSorted((one, other) => other.created - one.created);
    if (lat === undefined || lng === undefined) return page(call, found);
    return page(
      call,
      nearestFirst(found, { lat, lng }).map(({ thing }) => thing),
    );
  });
}

/** What the map of the country shows of campaigns and people in need. */
export function map(backend: Backend): void {
  layer(backend, CAMPAIGNS, "filter");
  layer(backend, SITUATIONS, "search");

  backend.get(`${CAMPAIGNS.path}/urgent`, (call) => {
    const who = reader(call);
    const urgent = visibleOnMap(who, "donate-target")
      .filter((each) => each.urgent && statusOf(each) === "ON_GOING")
      .toSorted((one, other) => other.created - one.created);
    const { list, count } = pageByNumber(call, urgent, urgent.length);
    return call.json({ list: list.map((each) => placedCampaignRecord(each)), count });
  });
}
