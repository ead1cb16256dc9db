import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { situationCategories } from "../../../src/features/situation/enumerations.ts";
import { CATEGORIES } from "../../data/categories.ts";
import type { Situation } from "../../data/situations.ts";
import { serverTime } from "../../data/times.ts";
import { liesIn } from "../../data/units.ts";
import { pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { situationRowRecord } from "../../records/situation.ts";
import { wholeSituationRecord } from "../../records/wholeSituation.ts";
import { query, several } from "../../sent.ts";
import { user, type Backend, type Call } from "../../server.ts";
import { named, visible } from "../../things.ts";

const SITUATION = "/api/frontend/circumstance";

/** Those that the keyword finds in an area, newest first. */
function found(call: Call): Situation[] {
  const text = s.optional(s.string);
  const asked = query(call, { keyword: text, provinceId: text, districtId: text, wardId: text });
  const { keyword = "", provinceId, districtId, wardId } = asked;
  return visible(reader(call), "circumstance")
    .filter(({ title, humanityName }) => matchesSearch(`${humanityName} ${title}`, keyword))
    .filter(({ place }) => liesIn(place, provinceId, districtId, wardId))
    .toSorted((one, other) => other.created - one.created);
}

/** Those of them that a filter lets through. Both its days count. */
function filtered(call: Call): Situation[] {
  const asked = query(call, {
    nameCategoryCircumstances: several(s.oneOf(situationCategories)),
    fromDate: s.optional(s.time),
    toDate: s.optional(s.time),
  });
  const { nameCategoryCircumstances: categories, fromDate = "", toDate = "9999" } = asked;
  return found(call).filter(({ category, created }) => {
    const day = serverTime(created).slice(0, 10);
    const isWanted = categories.length === 0 || categories.some((each) => each === category);
    return isWanted && fromDate <= day && day <= toDate;
  });
}

function page(call: Call, wanted: readonly Situation[]) {
  const { list, count } = pageByNumber(call, wanted);
  return { list: list.map(situationRowRecord), count };
}

/** People and places in need. */
export function situations(backend: Backend): void {
  backend.get(`${SITUATION}/get-category-and-category-sub`, (call) =>
    call.json({
      list: CATEGORIES.map(({ subs, ...category }) => ({
        ...category,
        categorySubs: subs.map((name, index) => ({ id: `${category.id}-${index + 1}`, name })),
      })),
    }),
  );

  backend.get(`${SITUATION}/list`, (call) => {
    const { types } = query(call, { types: several(s.oneOf(["EXPIRED", "UNEXPIRED"])) });
    const typeOf = ({ end }: Situation) => (end < Date.now() ? "EXPIRED" : "UNEXPIRED");
    const wanted = found(call).filter((each) => types.length === 0 || types.includes(typeOf(each)));
    return call.json(page(call, wanted));
  });

  backend.get(`${SITUATION}/filter`, (call) => call.json(page(call, filtered(call))));

  backend.get(`${SITUATION}/my-circumstance`, (call) => {
    const me = user(call);
    return call.json(
      page(
        call,
        filtered(call).filter(({ owner }) => owner === me),
      ),
    );
  });

  backend.get(`${SITUATION}/:id`, (call) => {
    return call.json(wholeSituationRecord(reader(call), named(call, "circumstance")));
  });
}
