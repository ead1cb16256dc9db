/*
 * Offers the signed-in user a sheet of what they may create, and opens the editor of what they
 * choose. The profile decides which rows the sheet gets, and the value of the chosen row is the
 * key by which its editor is found.
 */
import type { ReactNode } from "react";
import IconBackground from "~icons/tabler/background";
import IconCalendarEvent from "~icons/tabler/calendar-event";
import IconFlag from "~icons/tabler/flag";
import IconHeartHandshake from "~icons/tabler/heart-handshake";
import IconLifebuoy from "~icons/tabler/lifebuoy";
import IconLink from "~icons/tabler/link";
import IconPhoto from "~icons/tabler/photo";
import IconVideo from "~icons/tabler/video";
import { log } from "../../core/log.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import type { UserProfile } from "../../core/records/users.ts";
import { t } from "../../core/texts.ts";
import { openCreateDonateTarget } from "../campaign/routes.ts";
import { openCreateEvent } from "../event/routes.ts";
import { userLogged } from "../profile/UserProfileViewModel.ts";
import { openAddSituation } from "../situation/routes.ts";
import { PostDataBottomSheet, type Choice } from "./PostDataBottomSheet.tsx";
import {
  openCreateBackgroundPost,
  openCreateImagePost,
  openCreateLinkPost,
  openCreateMilestone,
  openCreateVideoPost,
} from "./routes.ts";

/**
 * `Kind` comes from these keys, so a row can't name an editor that is absent here. The reverse
 * isn't checked: a new entry is offered only once `groupsFor` has a row for it.
 */
const EDITORS = {
  target: openCreateDonateTarget,
  situation: openAddSituation,
  background: openCreateBackgroundPost,
  image: openCreateImagePost,
  video: openCreateVideoPost,
  link: openCreateLinkPost,
  event: openCreateEvent,
  milestone: openCreateMilestone,
};

type Kind = keyof typeof EDITORS;

/** What somebody may create: campaigns and what belongs to them need an account that donations go to. */
function groupsFor(profile: UserProfile): Choice<Kind>[][] {
  // Takes all three: at least one account, a default among the profile's data, and donations
  // enabled.
  const mayRaiseFunds = profile.bankAccounts.length > 0 && profile.defaultBankAccount && profile.enableDonate;
  const row = (value: Kind, title: string, icon: ReactNode): Choice<Kind> => ({ value, title, icon });
  // A row that isn't allowed leaves a falsy value in its place. Situations don't depend on
  // accounts but on a numeric level, and 0 counts as one.
  const campaigns = [
    mayRaiseFunds && row("target", t("post.create_donate_target"), <IconHeartHandshake />),
    typeof profile.redCrossLevel === "number" && row("situation", t("post.create_situation"), <IconLifebuoy />),
  ];
  const posts = [
    row("background", t("post.background"), <IconBackground />),
    row("image", t("post.image"), <IconPhoto />),
    row("video", t("post.video"), <IconVideo />),
    row("link", t("post.link"), <IconLink />),
    mayRaiseFunds && row("event", t("post.event"), <IconCalendarEvent />),
    mayRaiseFunds && row("milestone", t("post.milestone-remember"), <IconFlag />),
  ];
  // Falsy rows go first, then groups left empty. Without accounts and level, the campaigns vanish
  // and one group of four posts remains.
  return [campaigns, posts].map((rows) => rows.filter((each) => !!each)).filter((rows) => rows.length > 0);
}

/** Lets the signed-in user choose what to create, and opens its editor. */
export async function showCreatePostBottomSheet(): Promise<void> {
  const profile = userLogged();
  if (!profile) return;
  const sheet = navigator.open<Kind>(<PostDataBottomSheet name={t("base.create")} groups={groupsFor(profile)} />, {
    kind: "sheet",
  });
  // Settles when the sheet is done with; without a choice, no editor opens.
  const kind = await sheet.result;
  if (!kind) return;
  log("go to new post screen:", kind);
  void EDITORS[kind]();
}
