import { likersOf } from "../data/comments.ts";
import { followersOf, type Stop } from "../data/journeys.ts";
import { serverTime } from "../data/times.ts";
import { sees, type Reader } from "../reader.ts";
import { shortCampaignRecord } from "./campaign.ts";
import { userRecord } from "./person.ts";

/** A stop of a campaign's journey. */
export function stopRecord(who: Reader, stop: Stop) {
  const { world, viewer } = who;
  const followers = followersOf(stop);
  const people = [...followers].toReversed().flatMap((id) => world.person(id) ?? []);
  return {
    id: stop.id,
    donateTargetId: stop.campaign.id,
    title: stop.title,
    description: stop.description,
    address: stop.address,
    startDate: serverTime(stop.start),
    createdDate: serverTime(stop.created),
    updatedTime: serverTime(stop.updated),
    shared: stop.shared !== null,
    sharedDate: stop.shared && serverTime(stop.shared),
    lat: stop.place.lat,
    lng: stop.place.lng,
    owner: userRecord(world, viewer, stop.owner),
    thumbnail: stop.thumbnail,
    userFollowedJourney: people
      .filter((person) => sees(who, person))
      .slice(0, 10)
      .map((person) => userRecord(world, viewer, person)),
    nbFollowedJourney: followers.size,
    followedJourney: viewer !== undefined && followers.has(viewer.id),
    liked: viewer !== undefined && likersOf(stop).has(viewer.id),
    nbLike: likersOf(stop).size,
    donateTarget: shortCampaignRecord(who, stop.campaign),
  };
}
