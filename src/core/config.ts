import * as z from "zod/mini";
import { Photos } from "./media.ts";
import { preference } from "./stores.ts";
import { UserProfileNullable } from "./users.ts";
import { text } from "./fields.ts";

/** What the operator can change without a new version of the app. */
export const Config = z.object({
  facebookPageUrl: text,
  socialNetworkShareUrl: text,
  googleFormsUrl: text,
  hotline: text,
  email: z.string(),
  linkDownLoadApp: text,
  allowRegisterKols: z.boolean(),
  allowDeepLink: z.nullish(z.boolean()),
  /** The operator's own account. */
  org: z.nullish(UserProfileNullable),
});
export type Config = z.infer<typeof Config>;

/** One picture of what a version brings. */
export const Release = z.object({
  id: z.string(),
  createdTime: z.string(),
  ownerId: text,
  type: text,
  name: text,
  description: text,
  url: z.string(),
  mediaUploadSessionId: text,
});

/** The newest version of the app. */
export const Version = z.object({
  id: z.string(),
  activeStatus: z.string(),
  createdTime: text,
  updatedTime: text,
  name: z.string(),
  version: z.string(),
  versionCode: z.int(),
  description: z.string(),
  forceUpdate: z.boolean(),
  /** Builds below it must update. */
  forceUpdateMinVerCode: z.int(),
  displayTimeApp: z.nullish(z.int()),
  photos: z.nullish(z.array(Photos)),
  releases: z.array(Release),
});
export type Version = z.infer<typeof Version>;

/** A picture that the operator wants everybody to see. */
export const Popup = z.object({
  id: z.string(),
  photo: z.string(),
  firtDate: z.string(),
  lastDate: z.string(),
  type: z.string(),
  objectType: text,
  objectId: text,
  displayTimeApp: z.nullish(z.int()),
  link: text,
  data: z.optional(z.unknown()),
});
export type Popup = z.infer<typeof Popup>;

export const ConfigPopup = z.object({
  config: Config,
  popup: z.nullish(Popup),
  version: z.nullish(Version),
  org: z.nullish(UserProfileNullable),
});
export type ConfigPopup = z.infer<typeof ConfigPopup>;

/** The configuration as the server last sent it. What shows failures reads only this, never the network. */
export const storedConfig = preference("config", Config);
