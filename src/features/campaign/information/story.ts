import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { t } from "../../../core/texts.ts";

/** So many characters a campaign's story may have, and so many it needs. */
export const LONGEST_STORY = 7000;
const SHORTEST_STORY = 250;

/** What is wrong with a campaign's story. */
export function storyError(story: string | undefined): string | undefined {
  if (isNullOrEmpty(story)) return t("donation.story-required");
  return story!.length < SHORTEST_STORY ? t("donation.story-atleast-255") : undefined;
}
