import { followersOf, type Stop } from "../data/journeys.ts";
import { serverTime } from "../data/times.ts";
import { sees, type Reader } from "../reader.ts";
import { namedCampaignRecord } from "./campaign.ts";
import { namedUserRecord } from "./person.ts";

/** What the list and map of a journey show of a stop. */
export const stopRowRecord = (stop: Stop) => ({
  id: stop.id,
  title: stop.title,
  address: stop.address,
  startDate: serverTime(stop.start),
  createdDate: serverTime(stop.created),
  shared: stop.shared !== null,
  lat: stop.place.lat,
  lng: stop.place.lng,
  nbFollowedJourney: followersOf(stop).size,
});

/** All of a stop, as the feed and its own page show it. */
export function stopRecord(who: Reader, stop: Stop) {
  const followers = followersOf(stop);
  const people = [...followers].toReversed().flatMap((id) => who.world.person(id) ?? []);
  return {
    ...stopRowRecord(stop),
    donateTargetId: stop.campaign.id,
    description: stop.description,
    updatedTime: serverTime(stop.updated),
    sharedDate: stop.shared && serverTime(stop.shared),
    owner: namedUserRecord(stop.owner),
    thumbnail: stop.thumbnail,
    userFollowedJourney: people
      .filter((person) => sees(who, person))
      .slice(0, 10)
      .map(namedUserRecord),
    followedJourney: who.viewer !== undefined && followers.has(who.viewer.id),
    donateTarget: namedCampaignRecord(stop.campaign),
  };
}
