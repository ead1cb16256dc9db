/*
 * Puts together everything that people have made before the server starts, either a full mixture
 * or photo posts alone. Each maker gets the same people and the same `now`, so that all times are
 * relative to one moment.
 */
import type { Person } from "../people.ts";
import { makeCampaigns, type Campaign } from "./campaigns.ts";
import { makeEvents, type Event } from "./events.ts";
import { makeStops, type Stop } from "./journeys.ts";
import { makeMilestones, type Milestone } from "./milestones.ts";
import { makePhotoPosts, makePosts, type Post } from "./posts.ts";
import { makeSituations, type Situation } from "./situations.ts";
import { makeReports, type SpendingReport } from "./spendings.ts";

/** What people have made. New things are put first. */
export interface Content {
  readonly campaigns: Campaign[];
  readonly posts: Post[];
  readonly events: Event[];
  readonly milestones: Milestone[];
  readonly stops: Stop[];
  readonly situations: Situation[];
  readonly spendingReports: SpendingReport[];
}

const POSTS = 420;

export function makeContent(people: readonly Person[], now: number): Content {
  // Comes first because the other makers take campaigns as input. Events, for one, hold these very
  // objects and take their owners from them.
  const campaigns = makeCampaigns(people, now);
  return {
    campaigns,
    posts: makePosts(POSTS, people, campaigns, now),
    events: makeEvents(people, campaigns, now),
    milestones: makeMilestones(people, campaigns, now),
    stops: makeStops(campaigns, now),
    situations: makeSituations(people, campaigns, now),
    spendingReports: makeReports(people, campaigns, now),
  };
}

/** Nothing but photo posts, to measure how the feed flings. */
export function onlyPhotos(count: number, people: readonly Person[], now: number): Content {
  // The other lists stay empty but present, so that code reading Content needs no special case.
  const posts = makePhotoPosts(count, people, now);
  return { campaigns: [], posts, events: [], milestones: [], stops: [], situations: [], spendingReports: [] };
}
