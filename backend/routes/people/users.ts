import { matchesSearch } from "../../../src/core/formats/search.ts";
import * as s from "../../../src/core/schema.ts";
import { donorsOf } from "../../data/gifts.ts";
import type { Linked } from "../../links.ts";
import { givenTo } from "../../money/given.ts";
import { tellOwner } from "../../notices/telling.ts";
import { countedPage, pageByCursor, pageByNumber } from "../../pages.ts";
import { reader } from "../../reader.ts";
import { donorRecord } from "../../records/campaign.ts";
import { areApart, avatar, pageRecord, userRecord } from "../../records/person.ts";
import { query } from "../../sent.ts";
import { refuse, user, visitor, type Backend, type Call } from "../../server.ts";
import { visible } from "../../things.ts";
import type { Person, World } from "../../world.ts";

const USER = "/api/frontend/user";

/** The person whom the path names. */
function named(call: Call): Person {
  return call.var.world.person(call.req.param("id") ?? "") ?? refuse("invalid-user-id");
}

/** The other person of something that the signed-in user does. */
function other(call: Call): Person {
  const person = named(call);
  if (person.status === "deleted") refuse("user-was-deleted", person.fullname);
  if (person === user(call) || areApart(call.var.world, user(call), person)) refuse("invalid-user-id");
  return person;
}

const names = ({ fullname, username }: Person, keyword: string): boolean =>
  keyword === "" || matchesSearch(fullname, keyword) || matchesSearch(username, keyword);

/** Whom the asker may see in a list, and looks for. Only searches also find those whom the asker has blocked. */
function isShown(call: Call, { findsBlocked = false } = {}): (person: Person) => boolean {
  const { world } = call.var;
  const viewer = visitor(call);
  const isHidden = (person: Person) =>
    findsBlocked ? viewer !== undefined && world.blocks.has(person.id, viewer.id) : areApart(world, viewer, person);
  const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
  return (person) => person.status !== "deleted" && !isHidden(person) && names(person, keyword);
}

/** A page of linked people, for whoever asks. */
function linkedPage(call: Call, links: readonly Linked[], isWanted = isShown(call)) {
  const { world } = call.var;
  const viewer = visitor(call);
  const shown = links
    .map(({ id, rank }) => ({ person: world.person(id)!, rank }))
    .filter(({ person }) => isWanted(person));
  const page = countedPage(call, shown, 20, ({ rank }) => rank);
  return { ...page, list: page.list.map(({ person }) => userRecord(world, viewer, person)) };
}

/** The verified accounts, the best known first. */
function bestKnown(world: World): Person[] {
  const followers = (person: Person) => world.follows.countTowards(person.id);
  return world.people.filter((each) => each.verified).toSorted((a, b) => followers(b) - followers(a));
}

const isOrganisation = ({ userType }: Person) => userType === 2;

/** Who is of the kind that is asked for, or anybody. */
function isOfType(call: Call): (person: Person) => boolean {
  const { type } = query(call, { type: s.optional(s.oneOf(["ORG", "INDIVIDUAL"])) });
  return (person) => !type || isOrganisation(person) === (type === "ORG");
}

/** Other people: their pages, who follows whom, and who is worth knowing. */
export function users(backend: Backend): void {
  /** What was suggested to each person, so that following somebody doesn't shift the pages after. */
  const suggested = new Map<string, Person[]>();

  backend.get(`${USER}/popular`, (call) => {
    const { world } = call.var;
    const viewer = visitor(call);
    const shown = bestKnown(world).filter(isShown(call));
    return call.json(
      shown.slice(0, 24).map((person) => ({
        ...userRecord(world, viewer, person),
        enableDonate: person.enableDonate,
      })),
    );
  });

  backend.get(`${USER}/ranking-search`, (call) => {
    const { world } = call.var;
    const viewer = visitor(call);
    const { userType } = query(call, { userType: s.oneOf([1, 2]), rankingType: s.oneOf(["ALL"]) });
    const isSeen = isShown(call);
    const rows = bestKnown(world)
      .filter((person) => isOrganisation(person) === (userType === 2))
      .map((person, index) => ({ person, ranking: index + 1 }))
      .filter(({ person }) => isSeen(person));
    const page = pageByCursor(call, rows, 21);
    const list = page.list.map(({ person, ranking }) => {
      const nbFollower = world.follows.countTowards(person.id);
      const { id, fullname, username, likes: nbLike } = person;
      const profilePhoto = avatar(person);
      return {
        id,
        fullname,
        username,
        profilePhoto,
        score: nbFollower,
        ranking,
        nbFollower,
        nbLike,
        me: person === viewer,
      };
    });
    return call.json({ ...page, list });
  });

  backend.get(`${USER}/interested-user`, (call) => {
    const { world } = call.var;
    const viewer = user(call);
    const { type, pageNumber } = query(call, { type: s.optional(s.string), pageNumber: s.int });
    const key = `${viewer.id} ${type}`;
    if (pageNumber === 1 || !suggested.has(key)) {
      const isNew = (person: Person) => person !== viewer && !world.follows.has(viewer.id, person.id);
      suggested.set(key, bestKnown(world).filter(isOfType(call)).filter(isNew));
    }
    const shown = suggested.get(key)!.filter(isShown(call));
    const page = pageByNumber(call, shown);
    return call.json({ ...page, list: page.list.map((person) => userRecord(world, viewer, person)) });
  });

  /** Who raises money, the most often given to first. */
  const raisers = (call: Call) => {
    const { world } = call.var;
    const viewer = visitor(call);
    const gifts = (person: Person) => givenTo(world, person).filter(({ gift }) => gift.paid).length;
    return world.people
      .filter(({ enableDonate }) => enableDonate)
      .filter(isShown(call))
      .filter(isOfType(call))
      .map((person) => ({ ...userRecord(world, viewer, person), countDonate: gifts(person), countLike: person.likes }))
      .toSorted((a, b) => b.countDonate - a.countDonate);
  };
  backend.get(`${USER}/top-org-individual`, (call) => call.json({ list: raisers(call).slice(0, 10) }));
  backend.get(`${USER}/search-org-individual`, (call) => call.json(pageByNumber(call, raisers(call))));

  backend.get(`${USER}/search`, (call) => {
    const { world } = call.var;
    const viewer = visitor(call);
    const page = countedPage(call, bestKnown(world).filter(isShown(call, { findsBlocked: true })), 21);
    return call.json({ ...page, list: page.list.map((person) => userRecord(world, viewer, person)) });
  });

  backend.get(`${USER}/my-user-search-history`, (call) =>
    call.json(linkedPage(call, call.var.world.lookUps.of(user(call).id), isShown(call, { findsBlocked: true }))),
  );
  backend.put(`${USER}/:id/store-search-user`, (call) => {
    call.var.world.lookUps.add(user(call).id, named(call).id);
    return call.json({ code: 200 });
  });
  backend.delete(`${USER}/:id/remove-search-user`, (call) => {
    call.var.world.lookUps.remove(user(call).id, named(call).id);
    return call.json({});
  });
  backend.delete(`${USER}/remove-all-search-user`, (call) => {
    const { lookUps } = call.var.world;
    for (const { id } of lookUps.of(user(call).id)) lookUps.remove(user(call).id, id);
    return call.json({});
  });

  backend.get(`${USER}/check-suggest-share-feed-user`, (call) => call.json({ check: user(call).sharedPage ?? false }));
  backend.put(`${USER}/update-suggest-share-feed-user`, (call) => {
    user(call).sharedPage = true;
    return call.json({});
  });

  backend.get(`${USER}/:id/v1`, (call) => {
    const who = reader(call);
    const person = named(call);
    const page = pageRecord(who, person);
    if (page.blocked) return call.json(page);
    const gifts = givenTo(who.world, person).flatMap(({ gift }) => (gift.paid ? [gift] : []));
    const donors = donorsOf(gifts);
    return call.json({
      ...page,
      nbDonation: gifts.length,
      nbDonator: donors.length,
      recentDonators: donors.slice(0, 10).map((donor) => donorRecord(who, donor)),
      nbPost: visible(who, "post").filter(({ owner }) => owner === person).length,
    });
  });

  backend.get(`${USER}/:id/followers`, (call) => {
    const { world } = call.var;
    const person = named(call);
    return call.json(linkedPage(call, areApart(world, visitor(call), person) ? [] : world.follows.towards(person.id)));
  });

  backend.get(`${USER}/:id/follows`, (call) => {
    const { world } = call.var;
    const person = named(call);
    const { enableDonate: onlyRaising } = query(call, { enableDonate: s.optional(s.boolean) });
    const isSeen = isShown(call);
    return call.json(
      linkedPage(
        call,
        areApart(world, visitor(call), person) ? [] : world.follows.of(person.id),
        (each) => isSeen(each) && (each.enableDonate || !onlyRaising),
      ),
    );
  });

  backend.put(`${USER}/:id/follow`, (call) => {
    const { follows } = call.var.world;
    const person = other(call);
    if (!follows.has(user(call).id, person.id)) {
      follows.add(user(call).id, person.id);
      const others = {
        count: follows.countTowards(person.id) - 1,
        type: "ACTIVITY_MANY_FOLLOW_USER",
        key: "followerNumber",
      };
      tellOwner(call, person, { type: "ACTIVITY_FOLLOW_USER" }, "đã theo dõi bạn", others);
    }
    return call.json({ nbFollower: follows.countTowards(person.id) });
  });

  backend.put(`${USER}/:id/unfollow`, (call) => {
    const { follows } = call.var.world;
    const person = named(call);
    follows.remove(user(call).id, person.id);
    return call.json({ nbFollower: follows.countTowards(person.id) });
  });

  // Like applause: each tap counts.
  backend.put(`${USER}/:id/like`, (call) => call.json({ nbLike: ++other(call).likes }));

  backend.get(`${USER}/my-block`, (call) => {
    const { world } = call.var;
    const me = user(call);
    const { keyword = "" } = query(call, { keyword: s.optional(s.string) });
    const blocked = world.blocks
      .of(me.id)
      .map(({ id, rank }) => ({ person: world.person(id)!, rank }))
      .filter(({ person }) => person.status !== "deleted" && names(person, keyword.trim()));
    const page = countedPage(call, blocked, 12, ({ rank }) => rank);
    return call.json({ ...page, list: page.list.map(({ person }) => userRecord(world, me, person)) });
  });

  backend.put(`${USER}/:id/block`, (call) => {
    const { blocks, follows } = call.var.world;
    const [me, them] = [user(call).id, named(call).id];
    if (me === them) refuse("invalid-user-id");
    blocks.add(me, them);
    follows.remove(me, them);
    follows.remove(them, me);
    return call.json({ code: 200 });
  });

  backend.put(`${USER}/:id/unblock`, (call) => {
    call.var.world.blocks.remove(user(call).id, named(call).id);
    return call.json({ code: 200 });
  });
}
