import * as z from "zod/mini";
import { listOf, orElse } from "../../core/decode.ts";
import { Media, Photo } from "../../core/media.ts";

const text = z.nullish(z.string());
const amount = z.nullish(z.number());
const no = orElse(z.boolean(), false);

/** A campaign that somebody accompanies, as their page lists it. */
export const CampaignCompanionModel = z.object({
  /** The companionship's own id. */
  id: text,
  /** The companion's share of the goal. */
  targetAmount: amount,
  donateAmount: amount,
  donateTargetName: text,
  ownerName: text,
  endTime: text,
  acceptedTime: text,
  createdTime: text,
  medias: z.nullish(listOf(Media)),
  photo: z.nullish(Photo),
  status: z.nullish(z.int()),
  donateTargetId: text,
  /** The campaign's owner is verified. */
  verified: no,
  paused: no,
  donateTargetStatus: text,
});
export type CampaignCompanionModel = z.infer<typeof CampaignCompanionModel>;
