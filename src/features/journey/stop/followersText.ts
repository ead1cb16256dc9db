import { t } from "../../../core/texts.ts";
import type { CharityJourneyModel } from "../records.ts";

/** Who follows a stop: "Lan, Minh và 3 người khác đang theo dõi". */
export function followersText({ userFollowedJourney, nbFollowedJourney }: CharityJourneyModel): string {
  const count = nbFollowedJourney ?? 0;
  const names = (userFollowedJourney ?? []).slice(0, 2).map(({ fullname }) => fullname ?? "");
  const unnamed = count - names.length;
  const others = unnamed > 0 && `${t("base.and")} ${t("notification.other", unnamed)}`;
  const follow = count > 0 && t("charity-journey.joined-the-companion", count);
  return [names.join(", "), others, follow].filter(Boolean).join(" ");
}
