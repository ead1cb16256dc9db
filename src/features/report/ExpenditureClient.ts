import { formatDate } from "../../core/formats/dates.ts";
import { http, path, type Given } from "../../core/server/http.ts";
import type { Place } from "../map/Place.ts";
import { typeExpenditures, type TypeExpenditure } from "./enumerations.ts";
import { DistributionPaid } from "./records.ts";

/** What both a new and a changed spending tell. */
export interface Spent {
  readonly businessDate: Date | undefined;
  readonly name: string;
  readonly quantity: number;
  readonly unit: string;
  readonly amount: number;
  readonly content: string;
  /** None where the kind has no link. */
  readonly link: string | undefined;
  readonly note: string;
  /** The new photos, which were sent ahead. */
  readonly mediaUploadSessionId: string | undefined;
  readonly place: Place | undefined;
  readonly circumstanceIds: readonly string[];
}

interface NewSpending extends Spent {
  readonly type: TypeExpenditure;
  readonly distributionReportId: string;
}

interface ChangedSpending extends Spent {
  readonly removeMediaIds: readonly string[];
}

/** Only what is known of a place is sent: a missing coordinate isn't 0. */
function placeBody({ label, region, county, locality, position }: Place) {
  return {
    ...(label && { address: label }),
    ...(region && { provinceName: region }),
    ...(county && { districtName: county }),
    ...(locality && { wardName: locality }),
    ...position,
  };
}

const bodyOf = ({ businessDate, mediaUploadSessionId, place, circumstanceIds: _ids, ...told }: Spent) => ({
  ...(businessDate && { businessDate: formatDate(businessDate, "yyyy-MM-dd HH:mm:ss") }),
  ...told,
  ...(mediaUploadSessionId && { mediaUploadSessionId }),
  ...(place && placeBody(place)),
});

/** Single spendings of a report. Who changes one tells when that fails. */
export const ExpenditureClient = {
  createExpenditure: ({ type, ...spent }: NewSpending): Promise<DistributionPaid> =>
    http.post("/api/frontend/expenditure", {
      body: {
        ...bodyOf(spent),
        type: String(typeExpenditures.indexOf(type) + 1),
        ...(spent.circumstanceIds.length > 0 && { circumstanceIds: spent.circumstanceIds }),
      },
      answer: DistributionPaid,
    }),

  /** A spending keeps its kind and its report. */
  updateExpenditure: (id: string, edit: Given<ChangedSpending>, hasNewPhotos: boolean): Promise<DistributionPaid> =>
    http.put(path`/api/frontend/expenditure/${id}`, {
      body: async () => {
        const spent = await edit();
        return { ...bodyOf(spent), circumstanceIds: spent.circumstanceIds };
      },
      answer: DistributionPaid,
      again: !hasNewPhotos,
    }),

  detailExpenditure: (id: string): Promise<DistributionPaid> =>
    http.get(path`/api/frontend/expenditure/${id}`, { answer: DistributionPaid }),

  deleteExpenditure: (id: string): Promise<void> => http.delete(path`/api/frontend/expenditure/${id}`),
};
