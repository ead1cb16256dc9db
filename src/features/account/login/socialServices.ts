import apple from "../../../assets/images/brands/apple.svg";
import facebook from "../../../assets/images/brands/facebook.svg";
import tavrek from "../../../assets/images/brands/tavrek.svg";
import zalo from "../../../assets/images/brands/zalo.svg";
import { isOffered } from "../../../platform/signIn/socialSignIn.ts";
import type { SocialService } from "./askSocialService.ts";

const ALL: readonly { readonly service: SocialService; readonly name: string; readonly picture: string }[] = [
  { service: "FACEBOOK", name: "Facebook", picture: facebook },
  { service: "ZALO", name: "Zalo", picture: zalo },
  { service: "TAVREK", name: "Tavrek", picture: tavrek },
  { service: "APPLE", name: "Apple", picture: apple },
];

/** The other services whose account lets one in here. */
export const socialServices = ALL.filter(({ service }) => isOffered(service));
