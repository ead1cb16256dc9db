import { AskedAhead } from "../../core/state/AskedAhead.ts";
import { UserClient } from "./UserClient.ts";

/** By id or user name. */
export const profilesAhead = new AskedAhead(UserClient.getUserFullProfile, ({ bannerPhoto }) => bannerPhoto);
