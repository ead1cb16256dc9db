import { t } from "../../../core/texts.ts";
import { toDonateTargetEnumType } from "../../campaign/enumerations.ts";
import type { BankAccountTransaction } from "../../statement/records.ts";
import type { FeedObject } from "../../things/feedObjects.ts";
import type { PostInfo } from "../records.ts";

/** What stands behind the author's name. */
export interface Description {
  readonly text: string;
  /** The campaign that it is for. */
  readonly campaign?: LinkedCampaign | null | undefined;
  /** The bank transaction that it explains. */
  readonly transaction?: BankAccountTransaction | null | undefined;
}

interface LinkedCampaign {
  readonly id: string;
  readonly name?: string | null | undefined;
  readonly owner?: { readonly id: string } | null | undefined;
}

type TextsByGender = readonly [unknown: string, female: string, male: string];
const NEW_AVATAR: TextsByGender = ["home.update-avatar", "home.update-avatar-she", "home.update-avatar-he"];
const NEW_BANNER: TextsByGender = [
  "home.update-banner-photo",
  "home.update-banner-photo-she",
  "home.update-banner-photo-he",
];

function textFor(gender: string | null | undefined, [unknown, female, male]: TextsByGender): string {
  if (gender == null) return t(unknown);
  if (gender === "FEMALE") return t(female);
  return gender === "MALE" ? t(male) : "";
}

/** A post of words or a link says what it is only when it is about something. */
function postText({ type, medias }: PostInfo, isAboutSomething: boolean): string {
  if (type === "LINK" && isAboutSomething) return t("base.update-post-link-for-target");
  if (type === "BACKGROUND" && isAboutSomething) return t("base.update-post-background-for-target");
  if (type !== "MEDIA" || !medias?.length) return "";
  const { length } = medias;
  return t("home.added", medias[0]?.type === "VIDEO" ? t("home.video", length) : t("home.photo", length));
}

const CAMPAIGN_STATES: Partial<Record<string, string>> = {
  ON_GOING: "base.waiting-for-donations",
  PAUSE: "base.donations-finished",
  COMPLETED: "base.donations-finished",
};

/** Tells what somebody published, and for which campaign. Under that campaign's own page none is given. */
export function descriptionOf(object: FeedObject, campaign?: LinkedCampaign): Description {
  if (object.kind === "donateTarget") {
    const text = CAMPAIGN_STATES[toDonateTargetEnumType(object.record.status) ?? ""];
    return { text: text ? t(text) : "" };
  }

  const { record } = object;
  const transaction = "bankAccountTransaction" in record ? record.bankAccountTransaction : undefined;
  const isAboutSomething = Boolean(campaign ?? transaction);
  const about = { campaign, transaction };
  switch (object.kind) {
    case "post":
      if (object.record.type === "MILESTONE") return { text: "" };
      if (object.record.type === "UPDATE_PROFILE_PHOTO")
        return { text: textFor(object.record.owner.gender, NEW_AVATAR) };
      if (object.record.type === "UPDATE_BANNER_PHOTO")
        return { text: textFor(object.record.owner.gender, NEW_BANNER) };
      return { text: postText(object.record, isAboutSomething), ...about };
    case "milestone":
      return { text: isAboutSomething ? t("base.update-milestone-for-target") : "", ...about };
    case "event":
      return { text: isAboutSomething ? t("base.update-event-for-target") : "", ...about };
    case "journey":
      return { text: t("base.update-charity-for-target"), campaign };
  }
}
