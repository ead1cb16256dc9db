import { formatDateToString } from "../../core/formats/dates.ts";
import type { Position } from "../../core/records/Position.ts";
import * as s from "../../core/schema.ts";
import { formData } from "../../core/server/formData.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import { numberedPages } from "../../core/state/numberedPages.ts";
import { placeFields, type Place } from "../map/Place.ts";
import type { SituationCategory, Status } from "./enumerations.ts";
import { CategorySituation, Situation } from "./records.ts";
import { WholeSituation } from "./WholeSituation.ts";

const CIRCUMSTANCE = "/api/frontend/circumstance";
const PAGE = 20;

interface Search {
  /** Sent as it was typed. */
  readonly keyword: string;
  readonly provinceId?: string | undefined;
  readonly districtId?: string | undefined;
  readonly wardId?: string | undefined;
}

export interface SituationFilter extends Search {
  readonly categories?: readonly SituationCategory[];
  /** The first and the last day on which they were reported. */
  readonly fromDate?: Date;
  readonly toDate?: Date;
}

/** What somebody reports of a person or household in need. */
interface Report {
  readonly humanityName: string;
  readonly address: string;
  readonly telephone: string;
  readonly title: string;
  readonly description: string;
  readonly categoryId: string;
  readonly place?: Place | undefined;
  /** The photos besides the cover. */
  readonly uploadSessionIdPhoto?: string | undefined;
}

interface EditedReport extends Report {
  readonly removedPhotoIds: readonly string[];
  readonly donateTargetIds: readonly string[];
}

const searchQuery = ({ keyword, provinceId, districtId, wardId }: Search) => ({
  keyword,
  ...(provinceId && { provinceId }),
  ...(districtId && { districtId }),
  ...(wardId && { wardId }),
});

const find = (list: "filter" | "my-circumstance", { categories = [], fromDate, toDate, ...search }: SituationFilter) =>
  numberedPages(Situation, PAGE, (page, answer) =>
    http.get(`${CIRCUMSTANCE}/${list}`, {
      query: {
        ...searchQuery(search),
        ...page,
        nameCategoryCircumstances: categories,
        ...(fromDate && { fromDate: formatDateToString(fromDate) }),
        ...(toDate && { toDate: formatDateToString(toDate) }),
      },
      answer,
    }),
  );

/** People in need: finding them, reporting them and keeping the reports right. */
export const SituationClient = {
  async getCategory(): Promise<CategorySituation[]> {
    const answer = s.object({ list: s.listOf(CategorySituation) });
    return (await http.get(`${CIRCUMSTANCE}/get-category-and-category-sub`, { answer })).list;
  },

  /** Everybody's, or those whose time is over or isn't. */
  getSituations: (search: Search, types: readonly Status[] = []) =>
    numberedPages(Situation, PAGE, (page, answer) =>
      http.get(`${CIRCUMSTANCE}/list`, { query: { ...searchQuery(search), ...page, types }, answer }),
    ),

  getFilterSituations: (filter: SituationFilter) => find("filter", filter),

  /** Those that the signed-in user has reported. */
  getUsersSituation: (filter: SituationFilter) => find("my-circumstance", filter),

  async getSituationsByDistance({ lat, lng }: Position): Promise<Situation[]> {
    const answer = s.object({ list: s.listOf(Situation) });
    return (await http.get(`${CIRCUMSTANCE}/around`, { query: { lat, lng }, answer })).list;
  },

  getDetailSituation: (id: string) => http.get(path`/api/frontend/circumstance/${id}`, { answer: WholeSituation }),

  addSituation: ({ place, ...report }: Report, thumbnail: File) =>
    http.post(`${CIRCUMSTANCE}/v1`, {
      body: formData({ ...report, ...(place && placeFields(place)), thumbnail }),
      answer: WholeSituation,
    }),

  /** The campaigns that help stay linked by their ids. A new cover goes by `updateThumbnail`. */
  updateSituation: (id: string, edit: Given<EditedReport>, hasNewPhotos: boolean) =>
    http.put(path`/api/frontend/circumstance/v1/${id}`, {
      body: async () => {
        const { place, removedPhotoIds, donateTargetIds, ...report } = await edit();
        return {
          ...report,
          ...placeFields(place ?? { label: "" }),
          ...(removedPhotoIds.length > 0 && { uploadFileIdsRemovePhoto: removedPhotoIds }),
          ...(donateTargetIds.length > 0 && { donateTargetIds }),
        };
      },
      answer: WholeSituation,
      again: !hasNewPhotos,
    }),

  updateThumbnail: (id: string, thumbnail: File) =>
    http.put(path`/api/frontend/circumstance/${id}/update-thumbnail`, {
      body: () => formData({ thumbnail }), // after one that may be on its way
      answer: WholeSituation,
    }),

  deleteSituation: (id: string, donateTargetIds: readonly string[]) =>
    http.delete(path`/api/frontend/circumstance/${id}`, {
      body: donateTargetIds.length > 0 ? { donateTargetIds } : {},
    }),
};
