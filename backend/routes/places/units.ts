import * as s from "../../../src/core/schema.ts";
import { UNITS, type Unit } from "../../data/units.ts";
import { pageByNumber } from "../../pages.ts";
import { query } from "../../sent.ts";
import { refuse, type Backend, type Call } from "../../server.ts";

const UNIT = "/api/frontend/dsdvhc";

const found = (among: readonly Unit[], id: string): Unit =>
  among.find((unit) => unit.id === id) ?? refuse("invalid-param");

/** Vietnam's administrative units. */
export function units(backend: Backend): void {
  const page = (call: Call, all: readonly Unit[], record: (unit: Unit) => object) => {
    const { list, count } = pageByNumber(call, all);
    return { list: list.map(record), count };
  };

  // Unlike the others it answers with the bare list.
  backend.get(`${UNIT}/search-province`, (call) =>
    call.json(page(call, UNITS, ({ id, name }) => ({ id, provinceName: name })).list),
  );

  backend.get(`${UNIT}/search-district`, (call) => {
    const { provinceId } = query(call, { provinceId: s.string });
    const districts = found(UNITS, provinceId).parts;
    return call.json(page(call, districts, ({ id, name }) => ({ id, districtName: name, provinceId })));
  });

  backend.get(`${UNIT}/search-ward`, (call) => {
    const { provinceId, districtId } = query(call, { provinceId: s.string, districtId: s.string });
    const wards = found(found(UNITS, provinceId).parts, districtId).parts;
    return call.json(page(call, wards, ({ id, name }) => ({ id, wardName: name, districtId })));
  });
}
