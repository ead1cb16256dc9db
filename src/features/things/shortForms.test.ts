import { expect, test } from "vitest";
import { commentsOf, likersOf } from "../../../backend/data/comments.ts";
import { signIn, startBackend } from "../../../backend/testing.ts";
import type { World } from "../../../backend/world.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { CampaignList } from "../campaign/CampaignList.ts";
import { campaigns } from "../campaign/campaigns.ts";
import { DonateClient } from "../campaign/DonateClient.ts";
import { DonateTargetNullable } from "../campaign/records.ts";
import { EventClient } from "../event/EventClient.ts";
import { events } from "../event/events.ts";
import { EventList } from "../event/lists/EventList.ts";
import { HomeClient } from "../feed/HomeClient.ts";
import { posts } from "../feed/posts.ts";
import { journeys } from "../journey/journeys.ts";
import { loadJourney } from "../journey/loadJourney.ts";
import { milestones } from "../journey/milestones.ts";
import { ReportDetailViewModel } from "../report/detail/ReportDetailViewModel.ts";
import { DistributionReportClient } from "../report/DistributionReportClient.ts";
import { ReportList } from "../report/list/ReportList.ts";
import { reports } from "../report/reports.ts";
import { loadSpending } from "../report/spending/loadSpending.ts";
import { spendings } from "../report/spendings.ts";
import { SavedList } from "../settings/saved/SavedList.ts";
import { loadSituation } from "../situation/detailSituation.ts";
import { situations } from "../situation/situations.ts";
import { situationsOf } from "../situation/situationsOf.ts";
import { feedObjectOf, keepFeedObjects } from "./feedObjects.ts";
import { readObject } from "./loadedObject.ts";

interface Thing {
  readonly id: string;
}

interface Case {
  readonly records: { readonly get: (id: string) => Thing | undefined };
  readonly find: (content: World["content"]) => Thing;
  /** Reads it as its page does. */
  readonly open: (id: string) => Promise<unknown>;
  /** Gives what a list brought. */
  readonly list: () => Promise<readonly Thing[]>;
}

async function rowsOf<Item, Cursor>(list: PagedList<Item, Cursor>): Promise<readonly Item[]> {
  await list.reload();
  return list.state.items!;
}

const saved = async () =>
  (await rowsOf(new SavedList({ type: "", label: "" }))).map((item) => feedObjectOf(item)!.record);

const REPORT = "report-u2";

const CASES: Record<string, Case> = {
  "a campaign": {
    records: campaigns,
    find: (content) => content.campaigns[0]!,
    open: (id) => readObject("donateTarget", id),
    list: () => rowsOf(new CampaignList(DonateClient.loadTopDonate(undefined, "HIGHLIGHT"))),
  },
  "a post": {
    records: posts,
    find: (content) => content.posts[0]!,
    open: (id) => readObject("post", id),
    list: saved,
  },
  "an event": {
    records: events,
    find: (content) => content.events.find(({ start }) => start > Date.now())!,
    open: (id) => readObject("event", id),
    list: () => rowsOf(new EventList(EventClient.getEvent({ status: 1 }, 1000))),
  },
  "a milestone": {
    records: milestones,
    find: (content) => content.milestones[0]!,
    open: (id) => readObject("milestone", id),
    list: saved,
  },
  "a journey's stop": {
    records: journeys,
    find: (content) => content.stops.find(({ campaign }) => campaign.id === "c1")!,
    open: (id) => readObject("journey", id),
    list: async () => (await loadJourney("c1")).list,
  },
  "somebody in need": {
    records: situations,
    find: (content) => content.situations.toSorted((a, b) => b.created - a.created)[0]!,
    open: loadSituation,
    list: () => rowsOf(situationsOf("ALL")),
  },
  "a report": {
    records: reports,
    find: () => ({ id: REPORT }),
    open: (id) => new ReportDetailViewModel(id).report.load(),
    list: () => rowsOf(new ReportList("2", "NOT_ATTACH_TARGET")),
  },
  "a spending": {
    records: spendings,
    find: (content) => content.spendingReports.find(({ id }) => id === REPORT)!.spendings[0]!,
    open: (id) => loadSpending(REPORT, id),
    async list() {
      const sent = await DistributionReportClient.distributionPaids(REPORT);
      spendings.keep(sent);
      return sent;
    },
  },
};

test.each(Object.entries(CASES))("a list that comes late takes nothing from the page of %s", async (_, each) => {
  const { records, find, open, list } = each;
  await using world = await startBackend();
  await signIn(world, "quan");
  const { id } = find(world.content);
  world.saves.push({ id: "save", personId: "2", thingId: id, type: "", time: 0 });
  let arrive = () => {};
  world.switches.faults = [{ path: "", times: 1, until: new Promise<void>((resolve) => (arrive = resolve)) }];
  const late = list();
  await open(id);
  const shown = records.get(id)!;
  arrive();
  const sent = (await late).find((thing) => thing.id === id)!;
  expect(Object.keys(sent).length).toBeLessThan(Object.keys(shown).length);
  // It says nothing new, so nothing is drawn anew either.
  expect(records.get(id)).toBe(shown);
});

test("what a list says counts, also no and none; what others name and its own answer add to it or replace it", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const campaign = world.content.campaigns[0]!;
  likersOf(campaign).add("2");
  const { id } = campaign;
  const read = () => readObject("donateTarget", id);
  const feed = async () =>
    keepFeedObjects((await HomeClient.getFeeds()).list.flatMap((item) => feedObjectOf(item) ?? []));

  // The map has told of it first, and what only it tells stays.
  campaigns.keepNamed([DonateTargetNullable.read({ id, categoryName: "Áo ấm", name: "Tên cũ" })]);
  expect(campaigns.get(id)).toBeUndefined();
  await feed();
  expect(campaigns.get(id)).toMatchObject({ categoryName: "Áo ấm", name: campaign.name, liked: true });

  await read();
  const whole = campaigns.get(id)!;
  expect(whole).toMatchObject({ endTime: expect.any(String), lastComment: { id: expect.any(String) } });
  campaign.end = null;
  commentsOf(campaign).length = 0;
  likersOf(campaign).delete("2");
  await feed();
  expect(campaigns.get(id)).toEqual({ ...whole, endTime: null, nbComment: 0, lastComment: null, liked: false });

  campaign.medias = [];
  await read();
  expect(campaigns.get(id)!.medias).toEqual([]);
});
