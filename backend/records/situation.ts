import { categoryOf } from "../data/categories.ts";
import { commentsOf } from "../data/comments.ts";
import type { Situation } from "../data/situations.ts";
import { serverTime } from "../data/times.ts";
import type { Reader } from "../reader.ts";
import { commentsSummary } from "./comment.ts";

/** A place in need, without the campaigns that help there. */
export function situationRecord(who: Reader, situation: Situation) {
  const { id, title, description, humanityName, place, address, telephone, photos, owner } = situation;
  const category = categoryOf(situation.category);
  const { lastComment, nbComment } = commentsSummary(who, commentsOf(situation));
  return {
    id,
    title,
    description,
    humanityName,
    thumbnail: photos[0]?.url,
    telephone,
    address,
    wardName: place.ward,
    districtName: place.district,
    provinceName: place.province,
    lat: place.lat,
    lng: place.lng,
    categoryId: category.id,
    categoryName: category.name,
    filterCode: category.filterCode,
    createdBy: owner.fullname,
    userId: owner.id,
    guarderName: owner.fullname,
    guarderTelephone: owner.phone,
    createdDate: serverTime(situation.created),
    startDate: serverTime(situation.created),
    endDate: serverTime(situation.end),
    imgs: photos.map(({ url }) => url),
    photos: photos.map((each) => ({ ...each, createdTime: serverTime(situation.created) })),
    countComment: nbComment,
    comment: lastComment,
  };
}
