import { listOf } from "../../core/decode.ts";
import { preference } from "../../core/stores.ts";
import { PopularUserInfo } from "../../core/users.ts";

/** The popular accounts that the home screen showed last. */
export const cachedPopularUsers = preference("popularUser", listOf(PopularUserInfo));
