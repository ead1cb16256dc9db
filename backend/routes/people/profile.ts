import { isValidUsername } from "../../../src/core/formats/validation.ts";
import { webAddress } from "../../../src/core/formats/webAddress.ts";
import * as s from "../../../src/core/schema.ts";
import { tellFollowers } from "../../notices/telling.ts";
import { DETAILS, NETWORKS, type Person } from "../../people.ts";
import { reader } from "../../reader.ts";
import { profileRecord } from "../../records/person.ts";
import { body, orNull, type Sent } from "../../sent.ts";
import { refuse, user, type Backend } from "../../server.ts";
import { visible } from "../../things.ts";
import { keepPicture } from "../../uploads.ts";
import type { World } from "../../world.ts";

const ACCOUNT = "/api/frontend/account";
const RENAMING_PAUSE = 30 * 86_400_000;

const texts = <Field extends string>(fields: readonly Field[]) =>
  Object.fromEntries(fields.map((field) => [field, orNull(s.string)])) as Record<Field, s.Schema<string | null>>;

const PAGES = ["website", ...NETWORKS] as const;
const LINKS = texts(["phone", "contactEmail", ...PAGES]);
const INFORMATION = { ...texts([...DETAILS, "phone"]), fullname: s.string };

/** Takes over the details that were sent. */
function inform(person: Person, information: Partial<Sent<typeof INFORMATION>>): void {
  for (const link of PAGES) {
    const text = information[link];
    if (text && !(/^https?:/.test(text) && webAddress(text)?.hostname.includes("."))) refuse("invalid-link");
  }
  for (const detail of DETAILS) if (detail in information) person.details[detail] = information[detail] || null;
  if ("phone" in information) person.phone = information.phone || null;
}

function refuseUsername(world: World, person: Person, username: string): void {
  if (Date.now() < (person.renamed ?? -Infinity) + RENAMING_PAUSE) refuse("changed-username-recently");
  const owner = world.people.find((each) => each.username === username);
  if (owner && owner !== person) refuse("username-used");
}

/** What people change about themselves. */
export function profile(backend: Backend): void {
  backend.get(`${ACCOUNT}/profile`, (call) => call.json(profileRecord(user(call), reader(call).site)));

  backend.post(`${ACCOUNT}/profile`, async (call) => {
    const person = user(call);
    const information = await body(call, INFORMATION);
    const fullname = information.fullname.trim() || refuse("invalid-fullname");
    inform(person, information);
    if (fullname !== person.fullname) {
      const oldFullname = person.fullname;
      person.fullname = fullname;
      tellFollowers(call, { type: "USER_FOLLOW_CHANGE_FULLNAME", oldFullname }, "đã đổi tên");
    }
    return call.json(profileRecord(person, reader(call).site));
  });

  backend.post(`${ACCOUNT}/update-social-v1`, async (call) => {
    inform(user(call), await body(call, { ...LINKS, ...texts(["instagram", "twitter"]) }));
    return call.json({});
  });

  backend.post(`${ACCOUNT}/update-bio`, async (call) => {
    const person = user(call);
    person.biography = (await body(call, { biography: s.string })).biography || null;
    tellFollowers(call, { type: "USER_FOLLOW_UPDATE_BIOGRAPHY" }, "đã cập nhật phần giới thiệu");
    return call.json({});
  });

  backend.post(`${ACCOUNT}/check-username`, async (call) => {
    const { username } = await body(call, { username: s.string });
    refuseUsername(call.var.world, user(call), username);
    return call.json({});
  });

  backend.post(`${ACCOUNT}/change-username`, async (call) => {
    const person = user(call);
    const { username, password } = await body(call, { username: s.string, password: s.string });
    if (person.password !== password) refuse("invalid-password");
    if (username.length < 5 || !isValidUsername(username)) refuse("invalid-username");
    refuseUsername(call.var.world, person, username);
    Object.assign(person, { username, renamed: Date.now() });
    tellFollowers(call, { type: "USER_FOLLOW_CHANGE_USERNAME" }, "đã đổi tên người dùng");
    return call.json({});
  });

  for (const [name, field, postType, type, words] of [
    [
      "profile-photo",
      "profilePhoto",
      "UPDATE_PROFILE_PHOTO",
      "USER_FOLLOW_UPDATE_PROFILE_PHOTO",
      "đã đổi ảnh đại diện",
    ],
    ["banner-photo", "bannerPhoto", "UPDATE_BANNER_PHOTO", "USER_FOLLOW_UPDATE_BANNER", "đã đổi ảnh bìa"],
  ] as const) {
    backend.post(`${ACCOUNT}/${name}`, async (call) => {
      const person = user(call);
      const sent = await body(call, { base64String: s.string, updateDefaultPhoto: orNull(s.boolean) });
      person[field] = sent.updateDefaultPhoto ? "default" : keepPicture(call.var.world, sent.base64String);
      tellFollowers(call, { type }, words);
      return call.json({});
    });
    backend.delete(`${ACCOUNT}/${name}`, (call) => {
      const person = user(call);
      person[field] = "default";
      const about = visible(reader(call), "post").find((post) => post.owner === person && post.type === postType);
      if (about) about.deleted = true;
      return call.json({});
    });
  }

  for (const [name, setting] of [
    ["update-frame", "showFrame"],
    ["update-auto-off-donate-target", "autoOffDonateTarget"],
    ["update-auto-map-transaction-donate-target", "autoMapTransactionDonateTarget"],
  ] as const) {
    backend.post(`${ACCOUNT}/${name}`, async (call) => {
      const person = user(call);
      person[setting] = (await body(call, { [setting]: s.boolean }))[setting]!;
      return call.json({});
    });
  }
}
