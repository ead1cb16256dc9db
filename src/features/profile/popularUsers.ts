import { preference } from "../../core/preferences.ts";
import { PopularUserInfo } from "../../core/records/users.ts";
import * as s from "../../core/schema.ts";

/** The popular accounts that the home screen showed last. */
export const cachedPopularUsers = preference("popularUser", s.listOf(PopularUserInfo));
