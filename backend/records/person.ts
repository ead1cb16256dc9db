import { Dice } from "../data/random.ts";
import { OPERATOR } from "../operator.ts";
import { NETWORKS, type Person, type Picture } from "../people.ts";
import { STOCK_NAMES } from "../pictures/stockPortraits.ts";
import type { Reader } from "../reader.ts";
import type { World } from "../world.ts";
import { photo, type PhotoRecord } from "./photo.ts";
import { vietQrCode } from "./vietQrCode.ts";

function chosen(picture: Picture, drawn: () => PhotoRecord, stock: () => PhotoRecord): PhotoRecord {
  if (picture === "drawn") return drawn();
  return picture === "default" ? stock() : picture;
}

export function avatar({ id, fullname, profilePhoto }: Person): PhotoRecord {
  const drawn = () => photo(`avatar-${id}-${fullname}`, 400, 400);
  const stock = () => photo(`default-${new Dice(`stock of ${id}`).pick(STOCK_NAMES)}`, 400, 400);
  return chosen(profilePhoto, drawn, stock);
}

/** A wreath that the service lays around the portraits of some. */
const FRAME = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" fill="none"><circle cx="50" cy="50" r="46" stroke="#f54a00" stroke-width="8"/><circle cx="50" cy="50" r="46" stroke="#ffd28a" stroke-width="4" stroke-dasharray="2 8" stroke-linecap="round"/></svg>',
)}`;

/** What a person's own profile and their page have in common. */
function shared(person: Person, site: string) {
  const banner = (name: string) => () => photo(name, 1200, 600);
  return {
    id: person.id,
    fullname: person.fullname,
    phone: person.phone,
    profilePhoto: avatar(person),
    bannerPhoto: chosen(person.bannerPhoto, banner(`banner-${person.id}`), banner("banner-default")),
    username: person.username,
    verified: person.verified,
    bankAccounts: person.bankAccounts,
    defaultBankAccount: person.bankAccounts.find((account) => account.defaultAccount) ?? null,
    enableDonate: person.enableDonate,
    defaultProfilePhoto: person.profilePhoto === "default",
    defaultBannerPhoto: person.bannerPhoto === "default",
    permalink: `${site}/user/${person.username}`,
    framePhoto: person.hasFrame ? FRAME : null,
    showFrame: person.showFrame ?? false,
    redCrossLevel: person.redCrossLevel,
    userType: person.userType,
  };
}

/** The signed-in user's own profile. */
export function profileRecord(person: Person, site = "") {
  const account = person.bankAccounts.find((each) => each.defaultAccount);
  return {
    ...shared(person, site),
    vietQrCode: account ? vietQrCode(account.accountNo) : null,
    ...person.details,
    email: person.email,
    authenticationMethods: [...(person.password ? ["EMAIL"] : []), ...Object.keys(person.logins)],
    autoOffDonateTarget: person.autoOffDonateTarget ?? false,
    autoMapTransactionDonateTarget: person.autoMapTransactionDonateTarget ?? false,
    features: person.features,
    adminChat: person.id === OPERATOR,
  };
}

/** One of the two has blocked the other, so neither sees anything of the other. */
export function areApart(world: World, viewer: Person | undefined, person: Person): boolean {
  return viewer !== undefined && (world.blocks.has(viewer.id, person.id) || world.blocks.has(person.id, viewer.id));
}

/** What the page of a person shows to somebody. */
export function pageRecord({ world, viewer, site }: Reader, person: Person) {
  const { website, contactEmail } = person.details;
  const page = {
    ...shared(person, site),
    nbFollower: world.follows.countTowards(person.id),
    nbLike: person.likes,
    followed: viewer !== undefined && world.follows.has(viewer.id, person.id),
    blocked: false,
    ...Object.fromEntries(NETWORKS.map((network) => [`${network}Url`, person.details[network]])),
    website,
    contactEmail,
    biography: person.biography,
    activeStatus: person.status === "deleted" ? 2 : 1,
  };
  if (!areApart(world, viewer, person)) return page;
  const { id, fullname, username, userType } = page;
  const hidden = { verified: false, followed: false, showFrame: false, enableDonate: false, bankAccounts: [] };
  return {
    id,
    fullname,
    username,
    userType,
    ...hidden,
    defaultProfilePhoto: true,
    defaultBannerPhoto: true,
    blocked: true,
  };
}

/** A person beside what they wrote, gave or collect. */
export const namedUserRecord = (person: Person) => ({
  id: person.id,
  fullname: person.fullname,
  profilePhoto: avatar(person),
  verified: person.verified,
});

/** The same for whose post it is: a reader may follow them, and is told whose photo is new. */
export function authorRecord({ world, viewer }: Reader, person: Person) {
  return {
    ...namedUserRecord(person),
    followed: viewer !== undefined && world.follows.has(viewer.id, person.id),
    gender: person.details.gender ?? null,
  };
}

/** A person as lists of people show them to somebody. */
export function userRecord(world: World, viewer: Person | undefined, person: Person) {
  return {
    ...namedUserRecord(person),
    username: person.username,
    followed: viewer !== undefined && world.follows.has(viewer.id, person.id),
    blocked: areApart(world, viewer, person),
  };
}
