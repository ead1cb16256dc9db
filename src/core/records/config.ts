import { preference } from "../preferences.ts";
import * as s from "../schema.ts";
import { text } from "./fields.ts";
import { Photos } from "./media.ts";
import { UserProfileNullable } from "./users.ts";

/** What the operator can change without a new version of the app. */
export const Config = s.object({
  facebookPageUrl: text,
  socialNetworkShareUrl: text,
  googleFormsUrl: text,
  hotline: text,
  email: s.string,
  linkDownLoadApp: text,
  allowRegisterKols: s.boolean,
  allowDeepLink: s.nullish(s.boolean),
  /** The operator's own account. */
  org: s.nullish(UserProfileNullable),
});
export type Config = s.Infer<typeof Config>;

/** One picture of what a version brings. */
export const Release = s.object({
  id: s.string,
  createdTime: s.string,
  ownerId: text,
  type: text,
  name: text,
  description: text,
  url: s.string,
  mediaUploadSessionId: text,
});

/** The newest version of the app. */
export const Version = s.object({
  id: s.string,
  activeStatus: s.string,
  createdTime: text,
  updatedTime: text,
  name: s.string,
  version: s.string,
  versionCode: s.int,
  description: s.string,
  forceUpdate: s.boolean,
  /** Builds below it must update. */
  forceUpdateMinVerCode: s.int,
  displayTimeApp: s.nullish(s.int),
  photos: s.nullish(s.array(Photos)),
  releases: s.array(Release),
});
export type Version = s.Infer<typeof Version>;

/** A picture that the operator wants everybody to see. */
export const Popup = s.object({
  id: s.string,
  photo: s.string,
  firtDate: s.string,
  lastDate: s.string,
  type: s.string,
  objectType: text,
  objectId: text,
  displayTimeApp: s.nullish(s.int),
  link: text,
  data: s.optional(s.unknown),
});
export type Popup = s.Infer<typeof Popup>;

export const ConfigPopup = s.object({
  config: Config,
  popup: s.nullish(Popup),
  version: s.nullish(Version),
  org: s.nullish(UserProfileNullable),
});
export type ConfigPopup = s.Infer<typeof ConfigPopup>;

/** The configuration as the server last sent it. What shows failures reads only this, never the network. */
export const storedConfig = preference("config", Config);
