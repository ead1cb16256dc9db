import * as s from "../../core/schema.ts";
import { http } from "../../core/server/http.ts";
import { DistrictModel, ProvinceModel, WardModel, type FilterAddress } from "./records.ts";

const UNITS = "/api/frontend/dsdvhc";
/** Whole lists are short enough for one page. */
const ALL = { pageSize: 10_000, pageNumber: 1 };

const listed = (unit: s.Schema<FilterAddress>) => s.object({ list: s.listOf(unit) });

/** Vietnam's administrative units. */
export const LocationClient = {
  getCities: (): Promise<FilterAddress[]> =>
    http.get(`${UNITS}/search-province`, { query: ALL, answer: s.listOf(ProvinceModel) }),

  getDistricts: async (provinceId: string): Promise<FilterAddress[]> => {
    const query = { ...ALL, provinceId };
    return (await http.get(`${UNITS}/search-district`, { query, answer: listed(DistrictModel) })).list;
  },

  getWards: async (districtId: string, provinceId: string): Promise<FilterAddress[]> => {
    const query = { ...ALL, provinceId, districtId };
    return (await http.get(`${UNITS}/search-ward`, { query, answer: listed(WardModel) })).list;
  },
};
