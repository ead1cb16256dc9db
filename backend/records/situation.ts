import { categoryOf } from "../data/categories.ts";
import { commentsOf } from "../data/comments.ts";
import type { Situation } from "../data/situations.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { commentsSummary } from "./comment.ts";

/** Who is in need and where, as campaigns and spendings name them. */
export const shortSituationRecord = ({ id, title, humanityName, address, photos }: Situation) => ({
  id,
  title,
  humanityName,
  thumbnail: photos[0]?.url,
  address,
});

/** What rows and the map show of somebody in need. */
export function situationRowRecord(situation: Situation) {
  const { place, owner } = situation;
  const { name: categoryName, filterCode } = categoryOf(situation.category);
  return {
    ...shortSituationRecord(situation),
    categoryName,
    filterCode,
    lat: place.lat,
    lng: place.lng,
    userId: owner.id,
    createdDate: serverTime(situation.created),
    endDate: serverTime(situation.end),
  };
}

/** All that is told of somebody in need, without the campaigns that help. */
export function situationRecord(who: Reader, situation: Situation) {
  const { description, place, telephone, photos, owner } = situation;
  const { lastComment, nbComment } = commentsSummary(who, commentsOf(situation));
  return {
    ...situationRowRecord(situation),
    description,
    telephone,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    categoryId: categoryOf(situation.category).id,
    createdBy: owner.fullname,
    guarderName: owner.fullname,
    guarderTelephone: owner.phone,
    startDate: serverTime(situation.created),
    imgs: photos.map(({ url }) => url),
    photos: photos.map((each) => ({ ...each, createdTime: serverTime(situation.created) })),
    countComment: nbComment,
    comment: lastComment,
  };
}
